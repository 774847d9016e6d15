/** What the runs of the production factory do. Runs and their plans are records. */
export const production = `
  CREATE TABLE production_tasks (
    serial INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    run_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    step TEXT NOT NULL,
    name TEXT NOT NULL,
    kind TEXT NOT NULL,
    role TEXT NOT NULL,
    status TEXT NOT NULL DEFAULT 'pending',
    approval TEXT,
    part_id TEXT,
    target_type TEXT,
    target_id TEXT,
    priority INTEGER NOT NULL,
    attempt_count INTEGER NOT NULL DEFAULT 0,
    max_attempts INTEGER NOT NULL,
    job_id TEXT,
    agent_id TEXT,
    is_waiting INTEGER NOT NULL DEFAULT 0,
    note TEXT NOT NULL DEFAULT '',
    error TEXT,
    input TEXT NOT NULL,
    output TEXT NOT NULL DEFAULT '{}',
    review TEXT NOT NULL DEFAULT '{}',
    created_at TEXT NOT NULL,
    updated_at TEXT NOT NULL
  );
  -- How far each step is, and which task comes next, is told by this index alone.
  CREATE INDEX production_tasks_of_run ON production_tasks (run_id, step, status, is_waiting, approval);
  CREATE INDEX production_at_work ON production_tasks (user_id) WHERE status = 'running';

  -- Outlives its run, so that the jobs of a deleted one can be ended.
  CREATE TABLE production_jobs (
    job_id TEXT PRIMARY KEY REFERENCES jobs (id) ON DELETE CASCADE,
    run_id TEXT NOT NULL,
    task_id TEXT NOT NULL
  );
  CREATE INDEX production_jobs_of_run ON production_jobs (run_id, task_id);

  CREATE TABLE production_events (
    serial INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    run_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    type TEXT NOT NULL,
    message TEXT NOT NULL,
    role TEXT,
    category TEXT,
    created_at TEXT NOT NULL
  );
  CREATE INDEX production_events_of_run ON production_events (run_id, serial);

  CREATE TABLE production_artifacts (
    serial INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    run_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    task_id TEXT NOT NULL,
    kind TEXT NOT NULL,
    url TEXT,
    preview_url TEXT,
    entity_type TEXT NOT NULL,
    entity_id TEXT NOT NULL,
    created_at TEXT NOT NULL
  );
  CREATE INDEX production_artifacts_of_run ON production_artifacts (run_id, serial);
  CREATE INDEX open_productions ON records (user_id) WHERE kind = 'productionRun';
`
