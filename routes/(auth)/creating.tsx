import { SetUpNotHereYet } from '@/features/accounts/SetUpNotHereYet';

export default () => <SetUpNotHereYet title="Creating Your Account" />;
