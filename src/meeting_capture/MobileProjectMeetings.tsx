/*
 * Draws the page of one project: heading, search box, meetings under group titles, and the buttons
 * that add a meeting. The components here keep no state; texts, meetings and errors come in as
 * props, and what the user does goes out through callbacks. Typed text goes to `onSearchChange`,
 * and the owner hands back the meetings that match. These pass through `ListState` and
 * `GrowingList`, and the rows to be drawn are then cut into groups by `groupByLabel`, which relies
 * on the order the owner gave them.
 */
import type { UiLanguage } from '../foundation/ui_language/uiLanguage';
import { type ProjectStatus, projectStatusTone } from '../foundation/projects/projectStatuses';
import { Button } from '../foundation/widgets/Button';
import { EmptyState } from '../foundation/widgets/EmptyState';
import { GrowingList } from '../foundation/widgets/lists/GrowingList';
import { IconButton } from '../foundation/widgets/IconButton';
import { CalendarDays, FileUp, Mic, Search, Video } from '../foundation/widgets/icons';
import { ListState } from '../foundation/widgets/lists/ListState';
import { Notice } from '../foundation/widgets/Notice';
import { Pill } from '../foundation/widgets/Pill';
import { SearchBox } from '../foundation/widgets/fields/SearchBox';
import { UserAvatar } from '../foundation/widgets/UserAvatar';
import { kitTexts } from '../foundation/widgets/kit.texts';
import { type MeetingListEntry, MeetingRow } from './meetingsList/MeetingRow';
import { MeetingRowsSkeleton } from './meetingsList/MeetingRowsSkeleton';
import { meetingsTabTexts } from './meetingsTab.texts';
import type { OfflineMeetingsInput } from './useOfflineMeetings';

export type { MeetingListEntry };

type ListedMember = {
  id: string;
  /** Empty until the member's name is loaded. */
  name: string;
  avatarUrl?: string | null;
};

type MobileProjectMeetingsProps = {
  language: UiLanguage;
  projectName: string;
  projectStatus: ProjectStatus;
  /**
   * An empty label leaves the status pill out.
   */
  projectStatusLabel: string;
  /** The first few members; `totalMembers` counts all. */
  members: readonly ListedMember[];
  /**
   * At 0 the whole list of people is left out, even if `members` has entries.
   */
  totalMembers: number;
  /** The meetings that match the search, in the order shown. */
  meetings: readonly MeetingListEntry[];
  loading: boolean;
  /** Why the meetings could not be loaded, and the button that tries again. */
  failure?: { error: string; retry: { label: string; onClick: () => void } } | null;
  /**
   * Handed on as typed. It is trimmed only to choose between the "no results" and the "no
   * meetings" text, so a search of blanks counts as none.
   */
  search: string;
  /** Why the last meeting could not be created; else empty. */
  errorMessage: string;
  /**
   * The notice stays until the owner empties `errorMessage`, since nothing here remembers that it
   * was dismissed.
   */
  onErrorDismiss: () => void;
  /** One's own meeting runs in this project. */
  hasActiveMeeting: boolean;
  /** It runs in any project, and no other can begin. */
  isMicrophoneTaken: boolean;
  offline?: OfflineMeetingsInput | null;
  onSearchChange: (text: string) => void;
  onOpenMeeting: (recordingId: string) => void;
  onOpenMember: (userId: string) => void;
  onCreateFromFile: () => void;
  onStartMeeting: () => void;
};

/** A project's meetings by the days they were held on, under the project's name and people. */
export function MobileProjectMeetings(props: MobileProjectMeetingsProps) {
  const { language, meetings, loading, failure, search, onSearchChange, onOpenMeeting } = props;
  const { offline } = props;
  const texts = meetingsTabTexts[language];
  // During an offline recording only the heading and the recordings are drawn. Search, list, error
  // notice and buttons are all left out, so no other meeting can be opened or begun from here.
  if (offline?.isRecording)
    return (
      <section className="MobileProjectMeetings">
        <Heading {...props} />
        {offline.recordings}
      </section>
    );
  // Meetings already at hand stay listed during a reload or after a failure: the list gets null
  // only if there are none and it is loading or has failed. An empty array therefore means that
  // loading ended well and found nothing. In `nameOf`, a row whose label differs from the row
  // before also carries the label; the row at position 0 has no predecessor and so carries it too.
  // Groups are keyed by position because the same label can head two of them.
  return (
    <section className="MobileProjectMeetings" aria-busy={loading}>
      <Heading {...props} />
      <SearchBox
        label={texts.searchLabel}
        placeholder={texts.searchPlaceholder}
        value={search}
        onChange={onSearchChange}
      />
      {offline?.recordings}
      <ListState
        items={(loading || failure) && meetings.length === 0 ? null : meetings}
        isLoading={loading}
        {...failure}
        skeleton={<MeetingRowsSkeleton label={texts.loading} />}
        empty={
          search.trim() ? (
            <EmptyState icon={Search} title={texts.noResults}>
              {texts.noResultsHint}
            </EmptyState>
          ) : (
            <EmptyState icon={CalendarDays} title={texts.noMeetings}>
              {texts.noMeetingsHint}
            </EmptyState>
          )
        }
        className="MobileProjectMeetings-list"
      >
        {(listed) => (
          <GrowingList
            rows={listed}
            nameOf={({ name, groupLabel }, position) =>
              groupLabel === listed[position - 1]?.groupLabel ? name : `${groupLabel}\n${name}`
            }
            view={search}
          >
            {(drawn) =>
              groupByLabel(drawn).map((group, position) => (
                <section key={position} className="MeetingGroup">
                  <h2 className="MeetingGroup-title">{group[0]?.groupLabel}</h2>
                  <ul className="Panel MeetingGroup-rows">
                    {group.map((meeting) => (
                      <MeetingRow key={meeting.id} {...meeting} onOpen={onOpenMeeting} />
                    ))}
                  </ul>
                </section>
              ))
            }
          </GrowingList>
        )}
      </ListState>
      {props.errorMessage && (
        <Notice
          tone="error"
          dismiss={{ label: kitTexts(language).close, onClick: props.onErrorDismiss }}
        >
          {props.errorMessage}
        </Notice>
      )}
      {!props.hasActiveMeeting && <Actions {...props} />}
    </section>
  );
}

/**
 * Drawn only while `hasActiveMeeting` is false, so a taken microphone means here that one's
 * meeting runs in another project. The rest of the props keep their callbacks in `props`.
 */
function Actions({ language, offline, isMicrophoneTaken, ...props }: MobileProjectMeetingsProps) {
  const texts = meetingsTabTexts[language];
  // Shared by both forms of the button, so that creating from a file is disabled offline in
  // either. Without `offline`, `disabled` is undefined and the button works.
  const fromFile = {
    icon: FileUp,
    disabled: offline?.isOffline,
    onClick: props.onCreateFromFile,
  };
  // A file needs no microphone, so this one way to add a meeting remains.
  if (isMicrophoneTaken)
    return (
      <div className="MeetingActions">
        <Button {...fromFile} variant="ghost">
          {texts.createFromFile}
        </Button>
      </div>
    );
  // With `offline` given there are two ways to record: the microphone icon then goes to the
  // offline recording and the main button shows a camera instead. The main button is disabled
  // while offline, the other one whenever `canRecord` is false.
  return (
    <div className="MeetingActions">
      <IconButton {...fromFile} label={texts.createFromFile} />
      {offline && (
        <IconButton
          icon={Mic}
          label={texts.recordOffline}
          disabled={!offline.canRecord}
          onClick={offline.onRecord}
        />
      )}
      <Button
        variant="primary"
        icon={offline ? Video : Mic}
        disabled={offline?.isOffline}
        onClick={props.onStartMeeting}
      >
        {texts.startMeeting}
      </Button>
    </div>
  );
}

function Heading({
  language,
  projectName,
  projectStatus,
  projectStatusLabel,
  members,
  totalMembers,
  onOpenMember,
}: MobileProjectMeetingsProps) {
  // The last entry counts the people who are not listed: with 8 in total and 3 in `members` it
  // reads "+5", and with 3 of 3 it is left out. A member whose name is still empty gets a blank
  // circle instead of a button, because the button would have no label to be read out.
  return (
    <header>
      <h1 className="MobileProjectMeetings-title">{projectName}</h1>
      <div className="MobileProjectMeetings-facts">
        {projectStatusLabel && (
          <Pill hue={projectStatusTone(projectStatus)}>{projectStatusLabel}</Pill>
        )}
        {totalMembers > 0 && (
          <ul
            className="MobileProjectMeetings-members"
            aria-label={`${totalMembers} ${meetingsTabTexts[language].members}`}
          >
            {members.map(({ id, name, avatarUrl }) => (
              <li key={id} className="MobileProjectMeetings-member">
                {name ? (
                  <button
                    type="button"
                    className="MobileProjectMeetings-avatar"
                    aria-label={name}
                    title={name}
                    onClick={() => onOpenMember(id)}
                  >
                    <UserAvatar name={name} avatarUrl={avatarUrl} />
                  </button>
                ) : (
                  <span className="UserAvatar UserAvatar-initial" />
                )}
              </li>
            ))}
            {totalMembers > members.length && (
              <li className="MobileProjectMeetings-others">+{totalMembers - members.length}</li>
            )}
          </ul>
        )}
      </div>
    </header>
  );
}

/** Groups neighbours with the same label. A label that comes back later begins a new group. */
function groupByLabel(meetings: readonly MeetingListEntry[]): MeetingListEntry[][] {
  const groups: MeetingListEntry[][] = [];
  for (const meeting of meetings) {
    // Undefined for the first meeting, so the comparison below fails and the first group begins.
    const group = groups.at(-1);
    // Only the last group is looked at. The labels A, A, B, A give three groups of 2, 1 and 1
    // meetings, so the order of the list is kept. No group is ever empty, as each begins with a
    // meeting.
    if (group?.[0]?.groupLabel === meeting.groupLabel) group.push(meeting);
    else groups.push([meeting]);
  }
  return groups;
}
