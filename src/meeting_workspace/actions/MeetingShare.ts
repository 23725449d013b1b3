/*
 * Turns guest access to a meeting on and off, and offers the link that guests open. Both switches
 * run through one private method, which writes the server's answer back into the shared meeting
 * record. The link is derived from that record, so it follows by itself and is not set anywhere
 * here. Failed switches show in the desk's shared action error.
 */
import { apiClient } from '../../foundation/api/apiClient';
import { webAppOrigin } from '../../foundation/config';
import { buildRecordingShareUrl } from '../../foundation/navigation/shareLinks';
import type { Recording } from '../../foundation/records/recording';
import { derive, type Readable, Store } from '../../foundation/stores/Store';
import { createCopier } from '../../foundation/widgets/useCopied';
import type { ActionError } from '../desk/ActionError';
import type { DeskContext } from '../desk/DeskContext';
import type { MeetingRecord } from '../desk/MeetingRecord';
import { copiedShownMs } from './MeetingExports';

/** Shares a running meeting with guests by a link. */
export class MeetingShare {
  readonly isOpen = new Store(false);
  readonly isUpdating = new Store(false);
  /** True for a moment after the link was copied. */
  readonly isCopied = new Store(false);
  /** Empty before the first sharing. The link stays when sharing is turned off. */
  readonly link: Readable<string>;
  readonly #record: MeetingRecord;
  readonly #actionError: ActionError;
  readonly #copier = createCopier((id) => this.isCopied.set(id !== null), copiedShownMs);

  constructor({ record, actionError }: DeskContext) {
    this.#record = record;
    this.#actionError = actionError;
    this.link = derive([record], (recording) =>
      buildRecordingShareUrl(recording?.share_token ?? '', webAppOrigin, location.origin),
    );
  }

  readonly openShare = (): void => {
    this.#actionError.clear();
    this.isOpen.set(true);
  };

  readonly closeShare = (): void => this.isOpen.set(false);

  readonly enableMeetingShare = (): Promise<void> =>
    this.#update('post', 'Could not enable meeting share.');

  readonly disableMeetingShare = (): Promise<void> =>
    this.#update('delete', 'Could not disable meeting share.');

  /**
   * One flag guards both directions: while sharing is being turned on, a request to turn it off is
   * dropped, not queued.
   */
  async #update(method: 'post' | 'delete', fallback: string): Promise<void> {
    if (this.isUpdating.getSnapshot()) return;
    this.isUpdating.set(true);
    await this.#actionError.watch(async () => {
      const { data } = await apiClient[method]<Pick<Recording, 'share_enabled' | 'share_token'>>(
        `${this.#record.path}/share`,
      );
      // Read again after the request, since the record may have changed meanwhile; spreading an
      // earlier copy would undo those changes.
      const recording = this.#record.getSnapshot();
      if (!recording) return;
      // An answer without a token keeps the one already held, so the link outlives a switch that
      // returns none.
      this.#record.take({
        ...recording,
        share_enabled: data.share_enabled,
        share_token: data.share_token || recording.share_token,
      });
    }, fallback);
    this.isUpdating.set(false);
  }

  readonly copyShareLink = async (): Promise<void> => {
    const link = this.link.getSnapshot();
    // Before there is a link, a press leaves the clipboard as it was.
    if (link) await this.#copier.copy(link, 'link');
  };

  readonly dispose = (): void => this.#copier.stop();
}
