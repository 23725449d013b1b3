type IssuesTabProps = { active: boolean };

export const IssuesTab = (_props: IssuesTabProps) => null;
