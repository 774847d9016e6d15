/** Archives were the first long work; their table held nothing that lasts longer than a day. */
export const jobTable = `
  DROP TABLE media_exports;

  CREATE TABLE jobs (
    serial INTEGER PRIMARY KEY AUTOINCREMENT,
    id TEXT NOT NULL UNIQUE,
    user_id TEXT NOT NULL REFERENCES users (id) ON DELETE CASCADE,
    kind TEXT NOT NULL,
    task TEXT NOT NULL,
    price REAL NOT NULL,
    status TEXT NOT NULL DEFAULT 'queued',
    result TEXT,
    failure TEXT,
    created_at TEXT NOT NULL,
    ended_at TEXT
  );
  CREATE INDEX unfinished_jobs ON jobs (kind, status) WHERE ended_at IS NULL;
`
