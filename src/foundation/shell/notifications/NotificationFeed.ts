import { apiClient } from '../../api/apiClient';
import { isCancelled } from '../../api/failures';
import { isRecord } from '../../isRecord';
import type { NotificationItem } from '../../records/activity';
import { Store } from '../../stores/Store';

/** Fired when a push message reaches the open app. */
export const notificationReceivedEvent = 'velmio:notification-received';

const path = '/api/v1/notifications';
const listLength = 20;
const refreshMs = 30_000;

type NotificationFeedState = {
  items: readonly NotificationItem[];
  unreadCount: number;
  isLoading: boolean;
};

type ListAnswer = { items?: unknown; unread_count?: number };

const empty: NotificationFeedState = { items: [], unreadCount: 0, isLoading: false };

/**
 * The user's latest notifications and the number of unread ones. Owns the requests; its rows and
 * its number outlive the bell, which leaves the screen on some pages.
 */
export class NotificationFeed extends Store<NotificationFeedState> {
  constructor() {
    super(empty);
  }

  /** Keeps the unread number fresh until the returned function is called. */
  watch = (): (() => void) => {
    const refresh = () => void this.#refreshCount();
    refresh();
    const timer = setInterval(refresh, refreshMs);
    window.addEventListener(notificationReceivedEvent, refresh);
    return () => {
      clearInterval(timer);
      window.removeEventListener(notificationReceivedEvent, refresh);
    };
  };

  load = async (): Promise<void> => {
    this.patch({ isLoading: true });
    try {
      const { data } = await apiClient.get<ListAnswer>(path, { params: { limit: listLength } });
      this.set({ ...readList(data), isLoading: false });
    } catch (failure) {
      // The list may be another user's by now.
      if (!isCancelled(failure)) this.clear();
    }
  };

  /** Marks these notifications read, or all of them. */
  markRead = async (ids?: readonly string[]): Promise<void> => {
    try {
      const body = ids ? { notification_ids: ids } : {};
      const { data } = await apiClient.patch<ListAnswer>(`${path}/read`, body);
      this.patch(readList(data));
    } catch (failure) {
      if (!isCancelled(failure)) await this.load();
    }
  };

  clear = (): void => this.set(empty);

  async #refreshCount(): Promise<void> {
    try {
      const { data } = await apiClient.get<ListAnswer>(`${path}/unread-count`, {
        background: true,
      });
      this.patch({ unreadCount: data.unread_count ?? 0 });
    } catch {
      // The last number stands until the next refresh.
    }
  }
}

/** What the rows show and go by. */
const textFields = ['type', 'key', 'actor_name', 'actor_avatar_url', 'created_at'];

/** One row that can't be drawn would take the whole sheet with it. */
const isReadable = (item: unknown): item is NotificationItem =>
  isRecord(item) &&
  typeof item.id === 'string' &&
  textFields.every((field) => typeof (item[field] ?? '') === 'string');

const readList = (answer: ListAnswer) => ({
  items: Array.isArray(answer.items) ? answer.items.filter(isReadable) : [],
  unreadCount: answer.unread_count ?? 0,
});
