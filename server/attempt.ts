/** Does the work. An error is logged, and costs nothing else. `what` begins the line in the log. */
export function attempt(what: string, work: () => void): void {
  try {
    work();
  } catch (error) {
    console.error(what, error);
  }
}
