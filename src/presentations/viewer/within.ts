/** Fails when the work takes too long, as it does where the engine was destroyed before it was ready. */
export const within = <Result>(limitMs: number, work: Promise<Result>): Promise<Result> =>
  Promise.race([
    work,
    new Promise<never>((_resolve, reject) => {
      setTimeout(() => reject(new Error()), limitMs);
    }),
  ]);
