import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { Skeleton } from '../../foundation/widgets/Skeleton';
import { profileTexts } from './profile.texts';

/** Stands for the identity card and the first two groups of the menu. */
export function ProfileSkeleton() {
  return (
    <output
      className="AccountPage ProfileSkeleton"
      aria-busy
      aria-label={profileTexts[useLanguage().language].loading}
    >
      <Skeleton className="Panel" />
      <Skeleton className="Panel" rows={4} bars={['40%']} />
      <Skeleton className="Panel" rows={2} bars={['40%']} />
    </output>
  );
}
