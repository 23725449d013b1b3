import { useEffect, useRef } from 'react';
import { Button } from '../../foundation/widgets/Button';
import { KeyRound } from '../../foundation/widgets/icons';
import { useMasterTexts } from '../texts/useMasterTexts';

export type IssuedPassword = { name: string | null; email: string; password: string };

/** The only place where a temporary password is ever shown. */
export function PasswordNotice({
  issued: { name, email, password },
  onClose,
}: {
  issued: IssuedPassword;
  onClose: () => void;
}) {
  const { texts } = useMasterTexts();
  const notice = useRef<HTMLDivElement>(null);
  useEffect(() => {
    notice.current?.scrollIntoView({ block: 'nearest' });
  }, [password]);
  return (
    <div ref={notice} className="PasswordNotice" data-hue="amber" role="alert">
      <KeyRound size={20} aria-hidden />
      <div className="PasswordNotice-lines">
        <p className="PasswordNotice-title">{texts.account.temporaryPassword(name || email)}</p>
        {name && <p className="PasswordNotice-email">{email}</p>}
        <p className="PasswordNotice-password" translate="no">
          {password}
        </p>
      </div>
      <Button size="small" onClick={onClose}>
        {texts.common.close}
      </Button>
    </div>
  );
}
