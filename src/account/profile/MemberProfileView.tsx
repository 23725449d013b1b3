import { useLanguage } from '../../foundation/ui_language/LanguageProvider';
import type { MemberProfile } from '../../foundation/records/account';
import { Building2, Eye, LockKeyhole, Mail } from '../../foundation/widgets/icons';
import { Panel } from '../../foundation/widgets/Panel';
import { Pill } from '../../foundation/widgets/Pill';
import { UserAvatar } from '../../foundation/widgets/UserAvatar';
import { memberProfileTexts } from './memberProfile.texts';
import { shortenedMemberId } from './shortenedMemberId';

export function MemberProfileView({ profile }: { profile: MemberProfile }) {
  const { id, name, email, company_name: company, avatar_url } = profile;
  const texts = memberProfileTexts[useLanguage().language];
  return (
    <>
      <div className="MemberProfile-top">
        <div className="Panel MemberProfile-card">
          <UserAvatar name={name} avatarUrl={avatar_url} />
          <div className="MemberProfile-lines">
            <Pill hue="slate" icon={Eye}>
              {texts.readOnly}
            </Pill>
            <title>{name}</title>
            <h1 className="ScreenTitle MemberProfile-name">{name}</h1>
            <p className="MemberProfile-line">
              <Mail size={16} aria-hidden />
              {email}
            </p>
            {company && (
              <p className="MemberProfile-line">
                <Building2 size={16} aria-hidden />
                {company}
              </p>
            )}
          </div>
        </div>
        <section className="Panel MemberProfile-access">
          <h2 className="MemberProfile-accessTitle">
            <LockKeyhole size={16} aria-hidden />
            {texts.access}
          </h2>
          <p>{texts.readOnly}</p>
          <p className="MemberProfile-hint">{texts.readOnlyHint}</p>
        </section>
      </div>
      <Panel title={texts.information} subtitle={texts.informationHint}>
        <dl className="MemberProfile-facts">
          <div>
            <dt>{texts.name}</dt>
            <dd>{name}</dd>
          </div>
          <div>
            <dt>{texts.email}</dt>
            <dd>{email}</dd>
          </div>
          {company && (
            <div>
              <dt>{texts.company}</dt>
              <dd>{company}</dd>
            </div>
          )}
          <div data-wide={!company || undefined}>
            <dt>{texts.userId}</dt>
            <dd className="MemberProfile-id" title={id}>
              {shortenedMemberId(id)}
            </dd>
          </div>
        </dl>
      </Panel>
    </>
  );
}
