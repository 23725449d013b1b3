/*
 * Expands the project seeds of three languages into stored projects with members and meetings,
 * dated back from now. The seeds are merged and sorted once, and planting happens anew at each
 * call, so the dates fit the time of the call. The same planting serves the sample projects, their
 * parts and the copies made for a benchmark; holdings, decks and designs are added to sample
 * projects alone.
 */
import type { Meeting, StoredProject } from '../records.ts';
import { englishProjects } from './englishProjects.ts';
import { clinic } from './holdings/clinic.ts';
import { harbour } from './holdings/harbour.ts';
import type { HoldingsSeed } from './holdings/HoldingsSeed.ts';
import { plantHoldings } from './holdings/plantHoldings.ts';
import { japaneseProjects } from './japaneseProjects.ts';
import { harbourDecks } from '../presentations/seed/harbourDecks.ts';
import { plantDesigns } from '../presentations/seed/harbourDesigns.ts';
import { plantDeck } from '../presentations/seed/plantDeck.ts';
import { emptyHoldings } from '../project/emptyHoldings.ts';
import { dateIn, daysAgo } from '../serverTime.ts';
import { vietnameseProjects } from './vietnameseProjects.ts';

/**
 * Meeting topics are added by language before the lists are merged. The sort puts the project
 * changed most recently first.
 */
const seeds = [
  ...englishProjects.map((seed) => ({
    ...seed,
    topics: ['Weekly review', 'Planning', 'Client call'],
  })),
  ...japaneseProjects.map((seed) => ({
    ...seed,
    topics: ['週次レビュー', '計画会議', '顧客ヒアリング'],
  })),
  ...vietnameseProjects.map((seed) => ({
    ...seed,
    topics: ['Họp tuần', 'Lập kế hoạch', 'Gặp khách hàng'],
  })),
].sort((first, second) => first.day - second.day);

const skills: Record<string, string[]> = {
  minh: ['planning', 'logistics'],
  aiko: ['operations', '通訳'],
  yuki: ['design', 'research'],
  kenji: ['safety'],
  vy: ['logistics', 'đào-tạo'],
};

type Seed = (typeof seeds)[number];

const holdings: Record<string, HoldingsSeed> = {
  'harbour-logistics': harbour,
  'clinic-intake': clinic,
};

export const seedProjects = () =>
  seeds.flatMap((seed) => {
    const held = holdings[seed.id];
    // The project is planted first because the holdings, decks and designs are then written onto
    // it.
    const project = plant(seed);
    if (held) plantHoldings(project, held);
    if (seed.id === 'harbour-logistics')
      Object.assign(project, { decks: harbourDecks.map(plantDeck), designs: plantDesigns() });
    // Parts follow directly after their parent and get none of its holdings.
    return [project, ...partsOf(seed)];
  });

/** As many projects as a benchmark wants, all open to the sample account. */
export function generateProjects(count: number): StoredProject[] {
  // Splitting into whole ids keeps a longer id that merely contains these letters from matching.
  const open = seeds.filter(({ people }) => people.split(' ').includes('tom'));
  return Array.from({ length: count }, (_, index) => {
    const seed = open[index % open.length]!; // the remainder is always within the list
    // Rounds start at 2, as the seed itself counts as the first. With three open seeds, indexes 0
    // to 2 get round 2 and indexes 3 to 5 get round 3. The random piece in the id keeps repeated
    // calls from colliding.
    const round = Math.floor(index / open.length) + 2;
    return plant({
      ...seed,
      id: `${seed.id}-${round}-${crypto.randomUUID().slice(0, 8)}`,
      name: `${seed.name} ${round}`,
      isLive: false,
    });
  });
}

function partsOf(seed: Seed) {
  // The parent's id is set after the spread, since plant writes null there. With meetings at 0, a
  // part is also dated younger than a parent that has some.
  return (seed.parts ?? []).map((name, index) => ({
    ...plant({ ...seed, id: `${seed.id}-part-${index + 1}`, name, meetings: 0, isLive: false }),
    parent_project_id: seed.id,
  }));
}

function plant(seed: Seed): StoredProject {
  const people = seed.people.split(' ');
  // Makes the project older than its meetings: with day 2 and three meetings it is 2 + 21 + 10 =
  // 33 days old, while the oldest meeting began 16.05 days ago.
  const age = seed.day + seed.meetings * 7 + 10;
  // Roles go by place in the seed's list: the first person is owner, the second admin, the others
  // members.
  return {
    id: seed.id,
    name: seed.name,
    description: seed.description ?? null,
    status: seed.status,
    workspace_category: seed.category,
    deadline_at: seed.dueIn === undefined ? null : dateIn(seed.dueIn),
    created_at: daysAgo(age),
    updated_at: daysAgo(seed.day),
    owner_id: people[0] ?? '',
    avatar_url: null,
    parent_project_id: null,
    members: people.map((personId, index) => ({
      user_id: personId,
      role: (['owner', 'admin'] as const)[index] ?? 'member',
      skill_tags: skills[personId] ?? [],
      added_at: daysAgo(age),
    })),
    ...emptyHoldings(),
    meetings: Array.from({ length: seed.meetings }, (_, index) => plantMeeting(seed, index)),
  };
}

/** The latest meeting was on the day of the last change, the one before it a week earlier, and so on. */
function plantMeeting({ id, topics, people, day, isLive }: Seed, index: number): Meeting {
  // A meeting begins 0.05 days before its day mark and ends 0.03 days later. That is 0.03 * 86,400
  // = 2592 seconds, the duration given below, so the two must change together.
  const daysSinceStart = day + index * 7 + 0.05;
  const isRunning = Boolean(isLive) && index === 0;
  // The second person hosts; in a project of one, the whole string is that person's id.
  const host = people.split(' ').at(1) ?? people;
  return {
    id: `${id}-meeting-${index + 1}`,
    project_id: id,
    name: topics[index % topics.length]!, // the remainder is always within the list
    status: isRunning ? 'uploading' : 'done',
    created_by: host,
    created_at: daysAgo(daysSinceStart),
    ended_at: isRunning ? null : daysAgo(daysSinceStart - 0.03),
    duration_seconds: isRunning ? null : 2592,
    audio_source_mode: 'input_only',
    live_provider: 'soniox',
    live_owner_connected: isRunning || null,
    ...(isRunning && { live_operator_id: host }),
  };
}
