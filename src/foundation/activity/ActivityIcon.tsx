/*
 * Picks an icon and a hue by the activity's tone, which also goes into the markup as an attribute.
 */
import type { ActivityEvent } from '../records/activity';
import type { Hue } from '../widgets/hue';
import { FileText, Folder, type Icon, Sparkles, Users, Video } from '../widgets/icons';
import { type HistoryTone, historyTone } from './historyTone';

/**
 * The check demands a look for every tone and rejects unknown hues, so a new tone fails to compile
 * until it is added here.
 */
const looks = {
  meeting: { hue: 'blue', icon: Video },
  document: { hue: 'amber', icon: FileText },
  member: { hue: 'emerald', icon: Users },
  output: { hue: 'violet', icon: Sparkles },
  project: { hue: 'slate', icon: Folder },
} satisfies Record<HistoryTone, { hue: Hue; icon: Icon }>;

/** Shows in a list of activities what each is about. */
export function ActivityIcon({ activity }: { activity: ActivityEvent }) {
  const tone = historyTone(activity);
  const { hue, icon: IconShape } = looks[tone];
  return (
    <span className="ActivityIcon" data-history-tone={tone} data-hue={hue}>
      <IconShape size={16} aria-hidden />
    </span>
  );
}
