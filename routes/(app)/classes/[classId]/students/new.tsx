import { NotHereYet } from '@/shell/navigation/NotHereYet';

export default () => <NotHereYet title="New Student" />;
