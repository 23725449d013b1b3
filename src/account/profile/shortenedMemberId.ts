/** Both ends of an id that is too long to be compared at a glance. */
export const shortenedMemberId = (id: string): string =>
  id.length <= 16 ? id : `${id.slice(0, 8)}...${id.slice(-6)}`;
