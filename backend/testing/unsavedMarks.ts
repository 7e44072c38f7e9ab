import type { App } from './signedInApp';

/** Marks that a teacher has entered on one phone and not saved: they wait there with the records. */
export class UnsavedMarks {
  private readonly learners = new Map<string, string>();

  async leave(app: App, register: string, learner: string): Promise<void> {
    this.learners.delete(register);
    const { useAttendanceDraft, registerDraft, keptDrafts } = app;
    useAttendanceDraft.getState().reset();
    useAttendanceDraft.getState().hydrate(register, {}, {}, [learner]);
    useAttendanceDraft.getState().setMark(learner, 'late');
    keptDrafts.keepDraft(registerDraft, register, useAttendanceDraft.getState());
    // As when the app leaves the front, or a second later.
    await keptDrafts.countUnsavedWork();
    this.learners.set(register, learner);
  }

  /** Finds every mark, and lets go of it. */
  async collect({ keptDrafts, registerDraft }: App): Promise<void> {
    for (const [register, learner] of this.learners) {
      const marks = keptDrafts.recallDraft(registerDraft, register)?.marks;
      if (marks?.[learner] !== 'late') throw new Error(`The unsaved mark of ${learner} is gone.`);
      keptDrafts.forgetDraft(registerDraft, register);
    }
    this.learners.clear();
    await keptDrafts.countUnsavedWork();
  }
}
