import { useId } from 'react';
import type { ReactNode } from 'react';

/** A card of `SettingRow`s, with its title above it. */
export function SettingsGroup({ title, children }: { title?: string; children: ReactNode }) {
  const titleId = useId();
  return (
    <section className="SettingsGroup" aria-labelledby={title ? titleId : undefined}>
      {title && (
        <h2 className="SettingsGroup-title" id={titleId}>
          {title}
        </h2>
      )}
      <div className="FormRows">{children}</div>
    </section>
  );
}
