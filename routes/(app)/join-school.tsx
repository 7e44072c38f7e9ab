import { NotHereYet } from '@/shell/navigation/NotHereYet';

export default () => <NotHereYet title="Join a School" />;
