import { NotHereYet } from '@/shell/navigation/NotHereYet';

export default () => <NotHereYet title="Creating Your Account" />;
