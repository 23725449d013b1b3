import { useEffect, useEffectEvent, useState } from 'react';

type QrImageProps = {
  /** What the code says, such as an address. */
  text: string;
  /** What the picture is, for those who do not see it. */
  label: string;
  /** In px. */
  size: number;
  /** The text is too long for a code, or what draws it could not be loaded. */
  onFailure?: () => void;
};

/** A QR code on a white card, so that cameras read it in the dark theme too. */
export function QrImage({ text, label, size, onFailure }: QrImageProps) {
  const [image, setImage] = useState<{ text: string; address: string }>();

  const fail = useEffectEvent(() => onFailure?.());

  useEffect(() => {
    let isWanted = true;
    import('./drawQrCode')
      .then(({ drawQrCode }) => isWanted && setImage({ text, address: drawQrCode(text) }))
      .catch(() => isWanted && fail());
    return () => {
      isWanted = false;
    };
  }, [text]);

  return (
    <span className="QrImage">
      <span className="QrImage-code" style={{ width: size, height: size }}>
        {image?.text === text && <img src={image.address} alt={label} width={size} height={size} />}
      </span>
    </span>
  );
}
