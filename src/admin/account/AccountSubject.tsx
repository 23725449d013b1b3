/** Whom a question is about. */
export const AccountSubject = ({ account }: { account: { name: string; email: string } }) => (
  <>
    <p className="ConsoleRow-title">{account.name}</p>
    <p className="ConsoleRow-text">{account.email}</p>
  </>
);
