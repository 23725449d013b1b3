import { useState } from 'react';
import { apiBaseUrl } from '../config';
import { classNames } from './classNames';

type UserAvatarProps = {
  /** Some servers know people without one. */
  name: string | null | undefined;
  /** As the server gave it. */
  avatarUrl?: string | null;
  /** Size and placement; 32 px without it. */
  className?: string;
  imgClassName?: string;
  /** Look of the initial. */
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
