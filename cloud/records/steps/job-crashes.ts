/** How often the service broke down while a job ran. */
export const jobCrashes = `
  ALTER TABLE jobs ADD COLUMN crashes INTEGER NOT NULL DEFAULT 0;
`
