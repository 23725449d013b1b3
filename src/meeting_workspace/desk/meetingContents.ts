import { isSameData } from '../../foundation/stores/isSameData';
import { derive } from '../../foundation/stores/Store';
import type { TranscriptOrder } from '../look/transcriptOrder';
import { MeetingDocuments } from '../room/MeetingDocuments';
import { MeetingNotes } from '../room/MeetingNotes';
import { MeetingPeople } from '../room/MeetingPeople';
import { MeetingSpeakers } from '../room/MeetingSpeakers';
import { ImportantMarks } from '../transcript/ImportantMarks';
import { meetingRows } from '../transcript/meetingRows';
import { Transcript } from '../transcript/Transcript';
import type { DeskContext } from './DeskContext';
import { meetingPanelCounts } from './shownValues';

export type MeetingContents = ReturnType<typeof meetingContents>;

/** The parts that a running and a finished meeting have in common. */
export function meetingContents(context: DeskContext, order: TranscriptOrder) {
  const transcript = new Transcript(context, order);
  const marks = new ImportantMarks(context);
  const notes = new MeetingNotes(context);
  const rows = meetingRows(context, { transcript, marks, notes: notes.notes });
  const speakers = new MeetingSpeakers(context, rows.timeline);
  const people = new MeetingPeople(context);
  const documents = new MeetingDocuments(context);
  const panelCounts = derive(
    [
      context.record,
      rows.timeline,
      rows.important,
      notes.notes,
      people.participants,
      speakers.speakers,
      documents.documents,
    ],
    (recording, timeline, important, allNotes, participants, allSpeakers, allDocuments) =>
      meetingPanelCounts({
        recording,
        timeline,
        important,
        notes: allNotes,
        participants,
        speakers: allSpeakers,
        documents: allDocuments,
      }),
    isSameData,
  );
  return { transcript, marks, notes, rows, speakers, people, documents, panelCounts };
}
