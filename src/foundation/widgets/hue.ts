/** Colours that tell things apart. `data-hue` on any element sets `--h-bg --h-line --h-text --h-solid`. */
export type Hue =
  | 'slate'
  | 'blue'
  | 'sky'
  | 'cyan'
  | 'teal'
  | 'emerald'
  | 'green'
  | 'lime'
  | 'amber'
  | 'orange'
  | 'red'
  | 'rose'
  | 'fuchsia'
  | 'violet'
  | 'indigo';
