import {
  Database,
  FileText,
  type Icon,
  Presentation,
  Share2,
  Sparkles,
} from '../../foundation/widgets/icons';

type CoverLook = { background: string; ink: string; accent: string; icon: Icon };

/** A deck keeps its look for as long as this order stays. */
const coverLooks: readonly CoverLook[] = [
  {
    background: 'linear-gradient(118deg, #dbeafe 0%, #eef2ff 48%, #bfdbfe 100%)',
    ink: '#1e3a8a',
    accent: '#2563eb',
    icon: Presentation,
  },
  {
    background: 'linear-gradient(118deg, #d1fae5 0%, #ecfdf5 48%, #ccfbf1 100%)',
    ink: '#065f46',
    accent: '#059669',
    icon: Share2,
  },
  {
    background: 'linear-gradient(118deg, #ede9fe 0%, #f5f3ff 48%, #ddd6fe 100%)',
    ink: '#5b21b6',
    accent: '#7c3aed',
    icon: Sparkles,
  },
  {
    background: 'linear-gradient(118deg, #e0f2fe 0%, #f0f9ff 48%, #cffafe 100%)',
    ink: '#075985',
    accent: '#0891b2',
    icon: FileText,
  },
  {
    background: 'linear-gradient(118deg, #ffedd5 0%, #fff7ed 48%, #fef3c7 100%)',
    ink: '#9a3412',
    accent: '#ea580c',
    icon: Database,
  },
];

/** From 0 to 2 ** 31: the size of a signed 32-bit sum over the text's UTF-16 units. */
export function coverArtHash(text: string): number {
  let hash = 0;
  for (let place = 0; place < text.length; place += 1)
    hash = (Math.imul(hash, 31) + text.charCodeAt(place)) | 0;
  return Math.abs(hash);
}

export const coverLookOf = ({ id, title }: { id: string; title: string }): CoverLook =>
  coverLooks[coverArtHash(`${id}-${title}`) % coverLooks.length]!; // the remainder is always within the list
