import { useId } from 'react';
import type { ReactNode } from 'react';
import { Link } from 'react-router';
import { useLanguage } from '../foundation/ui_language/LanguageProvider';
import type { Texts } from '../foundation/ui_language/uiLanguage';
import { PrivacyPolicyLink } from '../foundation/navigation/PrivacyPolicyLink';
import { useQrScanner } from '../foundation/navigation/useQrScanner';
import { ScanQrCode } from '../foundation/widgets/icons';
import { IconButton } from '../foundation/widgets/IconButton';
import { AuthLanguageMenu } from './AuthLanguageMenu';
import { QrLoginDialog } from './QrLoginDialog';
import { useQrLoginClaim } from './useQrLoginClaim';

const scanLabels: Texts<string> = {
  en: 'Scan meeting QR',
  ja: '会議のQRをスキャン',
  vi: 'Quét QR cuộc họp',
};

type MobileAuthLayoutProps = {
  /** "login" stands in the middle of the screen; "register" is longer and starts at its top. */
  variant: 'login' | 'register';
  title: string;
  /** Names the browser's tab where the title only greets. */
  tabTitle?: string;
  subtitle: string;
  footerPrefix: string;
  footerLink: string;
  footerHref: string;
  /** Offers to sign in, or to join a meeting, by scanning a code. */
  showQrScan?: boolean;
  children: ReactNode;
};

/** The frame of the signed-out screens; the form is its content. */
export function MobileAuthLayout({
  variant,
  title,
  tabTitle = title,
  subtitle,
  footerPrefix,
  footerLink,
  footerHref,
  showQrScan = false,
  children,
}: MobileAuthLayoutProps) {
  const { language, messages } = useLanguage();
  const titleId = useId();
  return (
    <div className="MobileAuthLayout" data-variant={variant}>
      <title>{tabTitle}</title>
      <header className="MobileAuthLayout-header">
        {showQrScan && <QrLoginButton />}
        <span className="ScreenTitle MobileAuthLayout-brand">Velmio</span>
        <AuthLanguageMenu />
      </header>
      <main className="MobileAuthLayout-column">
        <img
          className="MobileAuthLayout-logo"
          src="/mobile/logo.png"
          alt=""
          width={128}
          height={85}
        />
        <h1 className="ScreenTitle MobileAuthLayout-title" id={titleId}>
          {title}
        </h1>
        <p className="MobileAuthLayout-subtitle">{subtitle}</p>
        <section className="Panel MobileAuthLayout-card" aria-labelledby={titleId}>
          {children}
        </section>
        <p className="MobileAuthLayout-footer">
          {footerPrefix} <Link to={footerHref}>{footerLink}</Link>
        </p>
        <p className="MobileAuthLayout-legal">
          <PrivacyPolicyLink language={language}>{messages.common.privacyPolicy}</PrivacyPolicyLink>
        </p>
      </main>
    </div>
  );
}

function QrLoginButton() {
  const { language } = useLanguage();
  const { state, start, cancel } = useQrLoginClaim();
  const scan = useQrScanner(start);
  return (
    <>
      <IconButton icon={ScanQrCode} label={scanLabels[language]} onClick={() => void scan()} />
      {state.phase !== 'idle' && <QrLoginDialog state={state} onClose={cancel} />}
    </>
  );
}
