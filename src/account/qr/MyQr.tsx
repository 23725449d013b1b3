import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import { profileHref } from '../../foundation/navigation/routes';
import { useRouter } from '../../foundation/navigation/useRouter';
import { IconButton } from '../../foundation/widgets/IconButton';
import { ArrowLeft } from '../../foundation/widgets/icons';
import { PageHeading } from '../frame/PageHeading';
import { myQrTexts } from './MyQr.texts';
import { QrLoginApprovalPanel } from './QrLoginApprovalPanel';

/** The profile's view that lets another device in. */
export function MyQr() {
  const { language } = useLanguage();
  const router = useRouter();
  const texts = myQrTexts[language];
  const goBack = () => router.back(profileHref());
  return (
    <>
      <PageHeading
        title={texts.title}
        back={<IconButton icon={ArrowLeft} label={texts.back} onClick={goBack} />}
      />
      <QrLoginApprovalPanel language={language} onDecided={goBack} />
    </>
  );
}
