import { type KeyboardEvent, useLayoutEffect, useRef } from 'react';
import { isComposing } from '../text/isComposing';
import type { Icon } from './icons';

type TabsProps<Value extends string> = {
  label: string;
  value: Value;
  tabs: readonly { value: Value; label: string; icon?: Icon; count?: number }[];
  onChange: (value: Value) => void;
  /** The id of the panel whose content the tabs switch. Without a panel they are a group of buttons. */
  panelId?: string;
};

const steps: Record<string, number> = { ArrowLeft: -1, ArrowRight: 1 };

function middleOf(element: Element): number {
  const { left, right } = element.getBoundingClientRect();
  return (left + right) / 2;
}

export function Tabs<Value extends string>({
  label,
  value,
  tabs,
  onChange,
  panelId,
}: TabsProps<Value>) {
  const strip = useRef<HTMLDivElement>(null);
  const currentIndex = tabs.findIndex((tab) => tab.value === value);
  // Scrolls the current tab to the middle, or nobody would see that there are more on either side.
  useLayoutEffect(() => {
    const current = strip.current?.children[currentIndex];
    if (!strip.current || !current) return;
    strip.current.scrollLeft += middleOf(current) - middleOf(strip.current);
  }, [currentIndex]);

  function handleKey(event: KeyboardEvent<HTMLElement>) {
    const step = steps[event.key];
    if (!panelId || !step || isComposing(event)) return;
    const next = (currentIndex + step + tabs.length) % tabs.length;
    const target = tabs[next];
    if (!target) return;
    event.preventDefault();
    onChange(target.value);
    event.currentTarget.parentElement?.querySelectorAll('button')[next]?.focus();
  }

  return (
    <div ref={strip} className="Tabs" role={panelId ? 'tablist' : 'group'} aria-label={label}>
      {tabs.map(({ value: tab, label: text, icon: IconShape, count }) => {
        const isCurrent = tab === value;
        const state = panelId
          ? {
              role: 'tab',
              'aria-selected': isCurrent,
              'aria-controls': panelId,
              tabIndex: isCurrent ? 0 : -1,
            }
          : { 'aria-pressed': isCurrent };
        return (
          <button
            key={tab}
            type="button"
            className="Tabs-tab"
            {...state}
            onKeyDown={handleKey}
            onClick={() => onChange(tab)}
          >
            {IconShape && <IconShape size={16} aria-hidden />}
            {text}
            {count !== undefined && <span className="Tabs-count">{count}</span>}
          </button>
        );
      })}
    </div>
  );
}
