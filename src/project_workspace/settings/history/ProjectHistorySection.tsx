export const ProjectHistorySection = () => null;
