/** Of the client. Players get an update when it is raised; see "Publishing an update" in the README. */
export const version = '0.0.3.6';
