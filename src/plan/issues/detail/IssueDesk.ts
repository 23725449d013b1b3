import { apiClient } from '../../../foundation/api/apiClient';
import { projectPath } from '../../../foundation/api/paths';
import { httpStatus } from '../../../foundation/api/failures';
import { offline } from '../../../foundation/api/offlineGate';
import type { Issue, IssueAttachment, IssueCommentResult } from '../../../foundation/records/issue';
import { derive, Store, watch } from '../../../foundation/stores/Store';
import { EntryPages } from '../../rules/EntryPages';
import { NewestOnly } from '../../rules/NewestOnly';
import { type RequestId, stableRequestId } from '../../rules/stableRequestId';
import type { ProjectPlan } from '../../state/ProjectPlan';
import { Conversation } from '../conversation/Conversation';
import { issueRequests } from '../editor/issueRequests';
import { isNewerIssue } from '../list/issueListCache';
import type { IssueLists } from '../list/IssueLists';
import { issueProblem } from '../texts/issueErrorMessage';
import type { IssueTextKey } from '../texts/issueText';

type IssueDeskOptions = {
  issueId: string;
  plan: Pick<ProjectPlan, 'projectId' | 'versions' | 'columns' | 'putSchedule'>;
  lists: Pick<IssueLists, 'state' | 'applyIssueChange' | 'seeIssue'>;
};

type IssueDeskState = {
  /** The issue was not read yet. */
  isLoading: boolean;
  /** It is being closed or opened again. */
  isClosing: boolean;
  /** Why that was refused. */
  problem: IssueTextKey | null;
  /** Why the latest read failed; null when it didn't. */
  failure: unknown;
};

/**
 * The page of one issue: the issue, its files and its conversation. Owns that all of them, the lists
 * and the plan follow what is read and written here.
 */
export class IssueDesk {
  /** At first as the list has shown it, so that its page is there at once. */
  readonly issue: Store<Issue | null>;
  readonly state = new Store<IssueDeskState>({
    isLoading: true,
    isClosing: false,
    problem: null,
    failure: null,
  });
  /** The issue's own ones and those of its comments. */
  readonly files: EntryPages<IssueAttachment>;
  readonly conversation: Conversation;

  readonly #path: string;
  readonly #requests: ReturnType<typeof issueRequests>;
  readonly #plan: IssueDeskOptions['plan'];
  readonly #lists: IssueDeskOptions['lists'];
  readonly #reads = new NewestOnly();
  #request: RequestId | null = null;
  #seenTaskRevision = 0;

  constructor({ issueId, plan, lists }: IssueDeskOptions) {
    const path = `${projectPath(plan.projectId)}/issues`;
    this.#path = `${path}/${encodeURIComponent(issueId)}`;
    this.#requests = issueRequests(path);
    this.#plan = plan;
    this.#lists = lists;
    const { items } = lists.state.getSnapshot().page;
    this.issue = new Store(items.find(({ id }) => id === issueId) ?? null);
    this.files = new EntryPages(`${this.#path}/attachments`, { limit: 100 });
    const areColumnsDirty = derive(
      [plan.columns, plan.versions, this.issue],
      ({ dirty }, { schedule }, issue) => dirty && schedule?.id === issue?.schedule_id,
    );
    this.conversation = new Conversation({
      draftId: `${plan.projectId}/${issueId}`,
      path: this.#path,
      issue: this.issue,
      areColumnsDirty,
      files: this.files,
      onChanged: this.#applyConversationChange,
    });
  }

  /** Reads all there is, and follows the plan, until the returned function is called. */
  readonly open = (): (() => void) => {
    void this.loadIssue();
    void this.files.load();
    const ends = [
      this.conversation.open(),
      watch(this.#plan.versions, this.#followTask),
      watch(this.issue, this.#followTask),
    ];
    return () => {
      this.#reads.begin();
      this.files.drop();
      ends.forEach((end) => end());
    };
  };

  /** After a failure. */
  readonly reload = (): void => {
    this.state.patch({ problem: null, failure: null });
    void this.conversation.loadConversation();
    void this.loadIssue();
    void this.files.load();
  };

  readonly loadIssue = async (): Promise<void> => {
    const isNewest = this.#reads.begin();
    try {
      const { data } = await apiClient.get<Issue>(this.#path);
      if (isNewest()) this.#take(data, this.#lists.seeIssue);
    } catch (failure) {
      if (!isNewest()) return;
      const isGone = httpStatus(failure) === 404 || httpStatus(failure) === 403;
      // The list may show what is no longer there; what was read here stays.
      if (isGone && this.state.getSnapshot().isLoading) this.issue.set(null);
      this.state.patch({ isLoading: false, failure });
    }
  };

  /** Closes the issue, or opens it again. */
  readonly toggleIssueState = async (): Promise<void> => {
    const issue = this.issue.getSnapshot();
    if (!issue?.can_close || this.state.getSnapshot().isClosing) return;
    this.state.patch({ isClosing: true, problem: null });
    const state = issue.state === 'open' ? 'resolved' : 'open';
    this.#request = stableRequestId(this.#request, { state, revision: issue.revision });
    try {
      this.takeSaved(await this.#requests.change(issue, { state }, this.#request.id));
    } catch (failure) {
      this.state.patch({ problem: issueProblem(failure) });
    }
    this.state.patch({ isClosing: false });
  };

  /** Takes over the answer to a write; the history has a new entry by now. */
  readonly takeSaved = (issue: Issue): void => {
    this.#takeAnswer(issue);
    void this.conversation.loadConversation();
  };

  #takeAnswer(issue: Issue) {
    this.#reads.begin();
    this.#take(issue);
    // What a phone has saved may have to stand in next.
    void offline.amend<Issue>({ path: this.#path }, (saved) =>
      isNewerIssue(saved, issue) ? saved : issue,
    );
  }

  #take(issue: Issue, tellLists = this.#lists.applyIssueChange) {
    this.state.patch({ isLoading: false, failure: null });
    const before = this.issue.getSnapshot();
    // Without a network, an answer saved earlier comes back.
    if (before && isNewerIssue(before, issue)) return;
    this.issue.set(issue);
    tellLists(issue, before);
  }

  readonly #applyConversationChange = async (result?: IssueCommentResult): Promise<void> => {
    const { issue, schedule } = result ?? {};
    if (issue) this.#takeAnswer(issue);
    if (schedule) this.#plan.putSchedule(schedule);
    if (!issue) await this.loadIssue();
  };

  /** When the plan knows more of the issue's task than the issue does, it is read once more. */
  readonly #followTask = () => {
    const issue = this.issue.getSnapshot();
    const { schedule } = this.#plan.versions.getSnapshot();
    const known = issue?.task_revision;
    if (!schedule || schedule.id !== issue?.schedule_id || known == null) return;
    const revision = schedule.tasks.find(({ id }) => id === issue.task_id)?.revision ?? 0;
    const isSeen = revision <= Math.max(known, this.#seenTaskRevision);
    // The first read may be on its way; what it brings is looked at anew.
    if (isSeen || this.state.getSnapshot().isLoading) return;
    this.#seenTaskRevision = revision;
    void this.loadIssue();
    // A comment may have moved the task.
    void this.conversation.loadConversation();
  };
}
