import { useLayoutEffect, useRef } from 'react';
import type { ComponentProps } from 'react';

/** Shows a picture that is still on this device. */
export function FileImage({ file, alt, ...rest }: ComponentProps<'img'> & { file: File }) {
  const image = useRef<HTMLImageElement>(null);
  useLayoutEffect(() => {
    if (!image.current) return;
    const address = URL.createObjectURL(file);
    image.current.src = address;
    return () => URL.revokeObjectURL(address);
  }, [file]);
  return <img {...rest} ref={image} alt={alt} />;
}
