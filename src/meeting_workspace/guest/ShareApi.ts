import { apiClient } from '../../foundation/api/apiClient';
import { sharedMeetingPath } from '../../foundation/api/paths';
import type { RequestOptions } from '../../foundation/api/transport';
import { slowLimits } from '../../foundation/api/timeLimits';
import type { ChatTurn, MeetingChatAnswer } from '../../foundation/records/chat';
import type { MeetingParticipant } from '../../foundation/records/meeting';
import type { SharedRecording } from './SharedRecording';

type GuestQuestion = { message: string; history: readonly ChatTurn[] };

/** A guest's requests to the backend, which knows guests only by their key. */
export class ShareApi {
  /** The token of the link; empty when the link has none. */
  readonly token: string;
  /** Given by the server when the guest asks to join; empty before. */
  guestKey = '';

  constructor(token: string) {
    this.token = token;
  }

  /** The token as a part of any path: without encoding, a crafted one could lead elsewhere. */
  get pathToken(): string {
    return encodeURIComponent(this.token);
  }

  /** Whether the token can be a part of a path: these name a folder, however they are written. */
  get isUsable(): boolean {
    return !['', '.', '..'].includes(this.token);
  }

  load = async (how: RequestOptions = {}): Promise<SharedRecording> => {
    const options = { ...how, ...ofGuest, params: { guest_key: this.guestKey || null } };
    return (await apiClient.get<SharedRecording>(this.#path(''), options)).data;
  };

  join = async (displayName: string) => {
    const body = { display_name: displayName };
    type Answer = { guest_key: string; participant: MeetingParticipant };
    return (await apiClient.post<Answer>(this.#path('/join'), body, ofGuest)).data;
  };

  /** The latest summary as it is, or in `language`. */
  summary = async (language?: string) => {
    const params = { guest_key: this.guestKey, language };
    type Answer = { text?: string | null; language?: string | null };
    return (
      await apiClient.get<Answer>(this.#path('/summary'), { ...slowLimits, ...ofGuest, params })
    ).data;
  };

  ask = async (question: GuestQuestion): Promise<MeetingChatAnswer> => {
    const params = { guest_key: this.guestKey };
    const options = { ...slowLimits, ...ofGuest, params };
    return (await apiClient.post<MeetingChatAnswer>(this.#path('/chat'), question, options)).data;
  };

  #path = (rest: string) => sharedMeetingPath(this.token) + rest;
}

/** A refusal is about the guest's key: it must not sign out the member who uses this browser. */
const ofGuest = { carriesSecret: true };
