import { useState } from 'react';
import { useConnectivityStore } from '@/backend/connectivity/connectivityStore';
import { READ_FAILED, SEND_FAILED, submitJoinRequest } from '@/backend/join/joinRequests';
import type { SchoolLookupResult } from '@/backend/join/schoolLookup';
import { rememberSchoolName } from '@/backend/join/schoolNames';
import { TIMEOUT, withTimeout } from '@/backend/withTimeout';
import { joinCodeSchema } from '@/domain/school/joinCode';
import type { SyncOutcome } from '@/domain/sync/syncOutcome';
import { useFieldErrors } from '@/presentation/fields/useFieldErrors';
import { revealFirst, useErrorSpots } from '@/screenkit/forms/ErrorSpot';
import { useSaving } from '@/screenkit/forms/useSaving';
import { lookUp } from '../signUp/useSchoolLookup';
import { useSchoolRequests } from './useSchoolRequests';

export const LONGEST_MESSAGE = 300;

type FoundSchool = Extract<SchoolLookupResult, { status: 'found' }>;

/** The road into a school: its code, the request, and what became of it. */
export function useJoinSchool() {
  const [problem, setProblem] = useState<string | null>(null);
  const schools = useSchoolRequests(setProblem);
  const form = useSaving({ inPage: true });
  const status = useSaving({ inPage: true });
  const [code, setCode] = useState('');
  const [message, setMessage] = useState('');
  const { errors, show } = useFieldErrors({ code });
  const spots = useErrorSpots();
  const [found, setFound] = useState<FoundSchool | null>(null);
  /** The school that the last request went to. */
  const [asked, setAsked] = useState<FoundSchool | null>(null);

  function clearForm() {
    setFound(null);
    setCode('');
    setMessage('');
  }

  /** The requests couldn't be read, and there is no card with a button to try again. */
  const isListMissing = problem === READ_FAILED && schools.latest.length === 0;

  const hasAnswered = (schoolId: string) =>
    schools.activeSchools.has(schoolId) ||
    schools.latest.some(
      ({ request }) => request.schoolId === schoolId && request.status !== 'pending',
    );

  const revealCode = () => revealFirst({ code: true }, spots);

  async function findSchool(given: string) {
    setAsked(null);
    const result = await lookUp(given);
    if (result.status === 'found') return setFound(result);
    show({
      code:
        result.status === 'error'
          ? result.message
          : 'No school matches that code. Check every letter and number.',
    });
    revealCode();
  }

  async function send({ schoolId, schoolName }: FoundSchool) {
    if (message.trim().length > LONGEST_MESSAGE) {
      return setProblem('Use 300 characters or fewer in the message.');
    }
    setProblem(null);
    // Without its name the school is listed by the one that its records bring.
    await rememberSchoolName(schoolId, schoolName).catch(() => {});
    const request = submitJoinRequest(schoolId, message);
    const result = await withTimeout(request, TIMEOUT.request, SEND_FAILED).catch(() => ({
      status: 'error' as const,
      message: SEND_FAILED,
    }));
    if (result.status === 'error') return setProblem(result.message);
    if (result.status === 'signed-out') {
      return setProblem('Sign in again before sending this request.');
    }
    setAsked({ status: 'found', schoolId, schoolName });
    clearForm();
    if (result.status !== 'already-member') schools.addSent(result.requestId, schoolId, schoolName);
    await schools.refresh();
  }

  return {
    ...schools,
    code,
    message,
    setMessage,
    codeError: errors.code,
    /** Where the code's field with its message stands. */
    spots,
    found,
    /** The school that was asked just now, until it has answered. */
    sentTo: asked && !hasAnswered(asked.schoolId) ? asked.schoolName : null,
    problem,
    isListMissing,
    isBusy: form.busy,
    isCheckingStatus: status.busy,
    clearForm,
    typeCode(typed: string) {
      setCode(typed);
      setFound(null);
      setAsked(null);
    },
    async checkCode() {
      if (form.busy) return;
      if (!isListMissing) setProblem(null);
      setFound(null);
      const { data: complete } = joinCodeSchema.safeParse(code);
      // Also takes away what an earlier check of the same code has found.
      show({
        code: complete ? undefined : 'Enter the complete code from your school administrator.',
      });
      if (complete) await form.save(() => findSchool(complete), SEND_FAILED);
      else revealCode();
    },
    sendRequest: () => found && form.save(() => send(found), SEND_FAILED),
    checkStatus: () =>
      status.save(async () => {
        setProblem(null);
        const { syncing, sync } = useConnectivityStore.getState();
        // A run under way may have asked the server before the school let the teacher in.
        if (syncing) await sync();
        const outcome = await sync();
        await schools.refresh();
        const obstacle = obstacleOf(outcome);
        if (obstacle) setProblem(obstacle);
      }, SEND_FAILED),
  };
}

export type SchoolJoin = ReturnType<typeof useJoinSchool>;

function obstacleOf(outcome: SyncOutcome): string | null {
  switch (outcome.status) {
    case 'offline':
      return 'No connection. Your request is still safe on the server.';
    case 'wifi-only':
      return 'Wi-Fi Only is on. Connect to Wi-Fi or change it from Sync preferences.';
    case 'failed':
      return outcome.message;
    default:
      return null;
  }
}
