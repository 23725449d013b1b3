import type { ComponentProps } from 'react';
import { Link } from 'react-router';
import type { ButtonLook } from './Button';
import { classNames } from './classNames';

/** A link to an in-app route that looks like a button. */
export function ButtonLink({
  variant = 'secondary',
  size,
  icon: IconShape,
  className,
  children,
  ...rest
}: ComponentProps<typeof Link> & ButtonLook) {
  return (
    <Link
      {...rest}
      className={classNames('Button', className)}
      data-variant={variant}
      data-size={size}
    >
      {IconShape && <IconShape size={16} aria-hidden />}
      {children}
    </Link>
  );
}
