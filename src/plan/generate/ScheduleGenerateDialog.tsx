export const ScheduleGenerateDialog = () => null;
