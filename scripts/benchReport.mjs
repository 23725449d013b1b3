const median = (values) => [...values].sort((a, b) => a - b)[Math.floor(values.length / 2)];

export const report = (what, times) =>
  console.log(
    `${what.padEnd(34)}${median(times).toFixed(0).padStart(6)} ms` +
      `   slowest ${Math.max(...times).toFixed(0)} ms of ${times.length}`,
  );
