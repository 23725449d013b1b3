export const TaskEditorDialog = () => null;
