/**
 * The jobs of paused runs. Those that haven't begun yet wait: whoever pauses a production wants no more money spent, and
 * a task may have ordered the clips of a whole scene. So do those of people who were disabled, and can't pause anything.
 */
export const pausedJobs = `
  CREATE TEMP VIEW paused_jobs (job_id) AS
    SELECT job_id FROM production_jobs JOIN records AS run ON run.id = run_id JOIN users ON users.id = run.user_id
    WHERE run.data ->> 'status' = 'paused' OR disabled_at IS NOT NULL;
`
