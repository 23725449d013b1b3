import { useState } from 'react';
import { apiBaseUrl } from '../config';
import { classNames } from './classNames';

type UserAvatarProps = {
  /** Some servers send people without a name. */
  name: string | null | undefined;
  /** An address, or a path on the backend. */
  avatarUrl?: string | null;
  /** For size and placement. The picture is 32 px wide unless a style sheet says otherwise. */
  className?: string;
  imgClassName?: string;
  /** Only for the initial that stands in for a picture. */
  fallbackClassName?: string;
};

function pictureAddress(avatarUrl: string): string {
  return avatarUrl.startsWith('/') ? apiBaseUrl + avatarUrl : avatarUrl;
}

/** A person as a round picture, or as the initial when there is none or it does not load. */
export function UserAvatar({
  name,
  avatarUrl,
  className,
  imgClassName,
  fallbackClassName,
}: UserAvatarProps) {
  const [failedUrl, setFailedUrl] = useState<string | null>(null);
  if (avatarUrl && avatarUrl !== failedUrl) {
    return (
      <img
        className={classNames('UserAvatar', className, imgClassName)}
        src={pictureAddress(avatarUrl)}
        alt={name ?? ''}
        onError={() => setFailedUrl(avatarUrl)}
      />
    );
  }
  const [initial = '?'] = (name ?? '').trim();
  return (
    <span className={classNames('UserAvatar UserAvatar-initial', className, fallbackClassName)}>
      {initial.toUpperCase()}
    </span>
  );
}
