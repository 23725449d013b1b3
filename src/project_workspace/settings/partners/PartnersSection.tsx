export const PartnersSection = () => null;
