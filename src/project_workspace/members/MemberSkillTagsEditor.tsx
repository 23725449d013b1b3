/*
 * Draws a member's skills as chips and, for owners and admins, an entry with suggestions behind
 * them. Text from typing, pasting or choosing a suggestion is split into skills and sent through
 * addMemberSkillTags, while removal merely asks for a confirmation. Unsaved text lives both in
 * React state and in the tab's skillInputs map, so that it outlasts the component and can be read
 * after a save has ended.
 */
import {
  type ClipboardEvent,
  type KeyboardEvent,
  type RefObject,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import type { ProjectMember } from '../../foundation/records/project';
import { isComposing } from '../../foundation/text/isComposing';
import { followAnchor } from '../../foundation/widgets/pickers/followAnchor';
import { RemovableChip } from '../../foundation/widgets/RemovableChip';
import { Spinner } from '../../foundation/widgets/Spinner';
import { tagColorClass } from './tagColorClass';
import { useWorkspace } from '../page/workspaceContext';
import { hasSeveralSkills, hasSkill, splitSkills } from './memberChanges';
import { useMembersTab } from './membersTabContext';
import { membersTexts } from './ProjectMembersTab.texts';
import { useMemberPerson } from './useMemberPerson';
import { foldSearchText } from '../../foundation/text/foldSearchText';

type MemberSkillTagsEditorProps = { member: ProjectMember; isSaving: boolean };

/** A member's skills. Who may change them types further ones behind the last. */
export function MemberSkillTagsEditor({ member, isSaving }: MemberSkillTagsEditorProps) {
  const { language, isOwnerOrAdmin } = useWorkspace();
  const { isLocked, askToRemoveSkill } = useMembersTab();
  const { name } = useMemberPerson(member.user_id);
  // Tags serve as React keys, so exact duplicates must go. This comparison heeds case: "Design"
  // and "design" would both stay.
  const tags = [...new Set(member.skill_tags)];
  if (!isOwnerOrAdmin && tags.length === 0) return <span>--</span>;
  return (
    <div className="MemberSkillTagsEditor">
      {tags.map((tag) => (
        <RemovableChip
          key={tag}
          label={tag}
          hue={tagColorClass(tag)}
          removeLabel={membersTexts[language].removeMember}
          owner={name}
          disabled={isLocked || isSaving}
          onRemove={isOwnerOrAdmin && (() => askToRemoveSkill(member.user_id, tag))}
        />
      ))}
      {isSaving && <Spinner />}
      {isOwnerOrAdmin && <SkillEntry member={member} tags={tags} />}
    </div>
  );
}

/** It stays open while anything is saved, so that the next one can be typed at once. */
function SkillEntry({ member, tags }: { member: ProjectMember; tags: readonly string[] }) {
  const { language } = useWorkspace();
  const { skillInputs, addMemberSkillTags, askToRemoveSkill } = useMembersTab();
  const { user_id: userId } = member;
  const { name } = useMemberPerson(userId);
  // Starts from the text left in the tab's map, so an unfinished entry returns when this component
  // is mounted again.
  const [text, setText] = useState(skillInputs.get(userId) ?? '');
  const entry = useRef<HTMLInputElement>(null);
  const label = membersTexts[language].membersSkillPlaceholder;

  // Both copies must change together: the state redraws the input, the map is what save reads
  // later.
  function write(next: string) {
    setText(next);
    skillInputs.set(userId, next);
  }

  // Reads the map after the wait, because the text variable of this render would be out of date by
  // then. If "safety" is refused while "fire" has been typed, the entry becomes "safety, fire".
  async function save(skills: string) {
    const isSaved = await addMemberSkillTags(member, splitSkills(skills));
    // They come back to be tried again, before what has been typed since.
    if (!isSaved) write([skills, skillInputs.get(userId)].filter(Boolean).join(', '));
  }

  // Empties the entry before the save starts, so that what is typed meanwhile counts as new text.
  // Input of nothing but separators is left as it is.
  function add(skills: string) {
    if (splitSkills(skills).length === 0) return;
    write('');
    void save(skills);
  }

  // Enter and comma both finish a skill, and preventDefault keeps the comma itself out of the
  // entry. During composition, Enter belongs to the input method and must not save.
  function handleKey(event: KeyboardEvent) {
    if (isComposing(event)) return;
    if (event.key === 'Enter' || event.key === ',') {
      event.preventDefault();
      add(text);
    }
    // Backspace in an empty entry asks to remove the last chip shown, hence the list without
    // duplicates.
    const lastTag = tags.at(-1);
    // A key that is held down empties the entry, and is to stop there.
    if (event.key === 'Backspace' && !event.repeat && !text && lastTag) {
      event.preventDefault();
      askToRemoveSkill(userId, lastTag);
    }
  }

  // A single word takes the browser's normal way into the entry. With several, such as "a b", the
  // pasted text is saved directly and whatever was already typed stays untouched.
  function handlePaste(event: ClipboardEvent) {
    const pasted = event.clipboardData.getData('text');
    if (!hasSeveralSkills(pasted)) return;
    event.preventDefault();
    void save(pasted);
  }

  return (
    <>
      <input
        ref={entry}
        className="MemberSkillTagsEditor-entry"
        aria-label={label}
        // oxlint-disable-next-line jsx-a11y/role-supports-aria-props -- every role has it since ARIA 1.3.
        aria-description={name}
        placeholder={label}
        autoComplete="off"
        enterKeyHint="done"
        value={text}
        onChange={({ target }) => write(target.value)}
        onKeyDown={handleKey}
        onPaste={handlePaste}
      />
      <SkillSuggestions
        text={text}
        tags={tags}
        entry={entry}
        onChoose={(skill) => {
          add(skill);
          entry.current?.focus();
        }}
      />
    </>
  );
}

type SkillSuggestionsProps = {
  text: string;
  tags: readonly string[];
  entry: RefObject<HTMLElement | null>;
  onChoose: (skill: string) => void;
};

/**
 * Applied after filtering, so skills the member already has don't use up places.
 */
const mostSuggestions = 5;

/** Skills that others have. Shown while the editor has the focus; the style sheet sees to it. */
function SkillSuggestions({ text, tags, entry, onChoose }: SkillSuggestionsProps) {
  const { skillSuggestions } = useMembersTab();
  const list = useRef<HTMLUListElement>(null);
  // Every skill includes the empty string, so without the check for it an empty entry would
  // suggest everything not yet held.
  const wanted = foldSearchText(text).trim();
  const suggestions = wanted
    ? skillSuggestions
        .filter((skill) => foldSearchText(skill).includes(wanted) && !hasSkill(tags, skill))
        .slice(0, mostSuggestions)
    : [];
  const { length } = suggestions;

  // Runs before the browser paints, so the list doesn't flash in a wrong place. It depends on the
  // number of suggestions, as the array is new on each render, and on the number of tags, because
  // a new chip can move the entry.
  useLayoutEffect(() => {
    if (length > 0 && list.current && entry.current)
      return followAnchor(list.current, entry.current, { align: 'start' });
  }, [entry, length, tags.length]);

  return (
    <ul ref={list} className="SkillSuggestions">
      {suggestions.map((skill) => (
        <li key={skill}>
          <button
            type="button"
            className="SkillSuggestions-skill"
            // The focus, and with it the list, would go before the press is over.
            onMouseDown={(event) => event.preventDefault()}
            onClick={() => onChoose(skill)}
          >
            {skill}
          </button>
        </li>
      ))}
    </ul>
  );
}
