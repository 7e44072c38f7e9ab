import { useRef, useState } from 'react';
import { Keyboard, type TextInput } from 'react-native';
import { useSession } from '@/backend/session/sessionStore';
import { systemClock } from '@/platform/clock';
import { usePresentation } from '@/presentation/usePresentation';
import { useWorkspaceStore } from '@/records/workspaces/workspaceStore';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { useSaving } from '@/screenkit/forms/useSaving';
import { useBackOr } from '@/screenkit/page/useBackOr';
import { useUnsavedChanges } from '@/screenkit/questions/useUnsavedChanges';
import { useToast } from '@/shell/toasts/toastStore';
import { newClassDraftId } from '../creation/createClass';
import type { ActiveSchoolYearOption } from '../creation/useActiveSchoolYears';
import { checkSchedule } from '../schedule/checkSchedule';
import { LAST_STEP } from './addClassSteps';
import { EMPTY_CLASS_DRAFT, hasEntries, type NewClassDraft } from './newClassDraft';
import { newClassInput } from './newClassInput';
import { submitNewClass } from './submitNewClass';
import { useClassSetup } from './useClassSetup';
import { validateStep, type WizardErrors, type WizardField } from './validateStep';

/** The entries of the wizard, its moves from step to step, and the creation of the class. */
export function useClassWizard() {
  const leave = useBackOr('/classes');
  const toast = useToast();
  const { format } = usePresentation();
  const teacherId = useSession()?.user.id ?? null;
  const [draft, setDraft] = useState(EMPTY_CLASS_DRAFT);
  const [classId, setClassId] = useState(newClassDraftId);
  const [place, setPlace] = useState(START);
  const [errors, setErrors] = useState<WizardErrors>({});
  const { busy, failure, clearFailure, save } = useSaving({ inPage: true });
  const [createdId, setCreatedId] = useState<string | null>(null);
  const subjectField = useRef<TextInput>(null);
  const sectionField = useRef<TextInput>(null);
  const errorSpots = useErrorSpots();
  const records = useClassSetup(draft);
  const { setup, schools, schoolsLoading } = records;
  const guard = useUnsavedChanges(createdId === null && hasEntries(draft), busy);

  const [firstSchool] = schools;
  // Also when a sync ends the chosen school year while the form is open.
  if (!setup.school && firstSchool) {
    setDraft({ ...draft, ...NOTHING_CHOSEN, schoolYearId: firstSchool.id });
  }

  /** Changes entries, and forgets what was wrong with them. */
  function change(entries: Partial<NewClassDraft>, ...settled: WizardField[]) {
    setDraft((current) => ({ ...current, ...entries }));
    const without = Object.fromEntries(settled.map((name) => [name, undefined]));
    setErrors((current) => ({ ...current, ...without }));
  }

  function chooseSchool(schoolYearId: string) {
    if (schoolYearId === draft.schoolYearId) return;
    change(
      { schoolYearId, ...NOTHING_CHOSEN },
      'schoolYearId',
      'subjectId',
      'gradeLevelId',
      'sectionId',
    );
  }

  function show(step: number, found: WizardErrors = {}) {
    if (step !== place.step) {
      Keyboard.dismiss();
      setPlace({
        step,
        reached: Math.max(step, place.reached),
        isForward: step > place.step,
      });
    }
    setErrors(found);
    const field = found.subjectName ? subjectField : found.sectionName ? sectionField : null;
    // The step and its messages are drawn by then.
    if (field) systemClock.nextFrame(() => field.current?.focus());
    else revealFirst(found, errorSpots);
  }

  /** Goes to the first step of the range that is incomplete, and tells if there was none. */
  function areComplete(from: number, to: number): boolean {
    for (let step = from; step < to; step += 1) {
      const found = validateStep(step, { draft, setup, schoolsLoading });
      if (Object.keys(found).length > 0) {
        show(step, found);
        return false;
      }
    }
    return true;
  }

  function goTo(step: number) {
    if (step === place.step || busy) return;
    if (step < place.step || areComplete(place.step, step)) show(step);
  }

  /** The class page shows classes of the active workspace alone. */
  function openWorkspace({ schoolId, schoolName }: ActiveSchoolYearOption) {
    const { activeId, setActive } = useWorkspaceStore.getState();
    setActive(schoolId);
    if (activeId === schoolId || schools.length === 1) return;
    toast(format('{0} is open now', [schoolName]), {
      tone: 'info',
      description: 'Your other classes are in their own workspace. Choose it from Menu.',
    });
  }

  function submit() {
    if (!teacherId || busy || !areComplete(0, LAST_STEP)) return;
    const { schedule } = checkSchedule(draft);
    if (!draft.schoolYearId || !schedule) return;
    const input = newClassInput(classId, draft.schoolYearId, draft, schedule, setup);
    void save(async () => {
      const created = await submitNewClass(teacherId, input);
      if (setup.school) openWorkspace(setup.school);
      guard.allowExit();
      setCreatedId(created);
    }, 'Could not save the class.');
  }

  function startOver() {
    Keyboard.dismiss();
    setDraft({ ...EMPTY_CLASS_DRAFT, schoolYearId: firstSchool?.id ?? null });
    setClassId(newClassDraftId());
    setErrors({});
    clearFailure();
    setPlace({ ...START, isForward: false });
  }

  return {
    ...records,
    ...place,
    draft,
    errors,
    busy,
    failure,
    createdId,
    subjectField,
    sectionField,
    errorSpots,
    confirmation: guard.confirmation,
    change,
    chooseSchool,
    goTo,
    startOver,
    back: () => (place.step > 0 ? show(place.step - 1) : leave()),
    advance: () => (place.step === LAST_STEP ? submit() : goTo(place.step + 1)),
    clearFailure,
  };
}

/** What one school's lists offer means nothing in another. */
const NOTHING_CHOSEN = { subjectId: null, gradeLevelId: null, sectionId: null };

const START = { step: 0, reached: 0, isForward: true };

export type ClassWizard = ReturnType<typeof useClassWizard>;
