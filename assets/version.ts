/** The client's version. Players get an update when it is raised; see docs/publishing.md. */
export const version = '0.0.3.6';
