import { NotHereYet } from '@/shell/navigation/NotHereYet';

export default () => <NotHereYet title="Check Your Email" />;
