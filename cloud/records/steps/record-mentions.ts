/**
 * Which records name a file within their own document. Without it, the database would go through all texts of a person
 * for each file that is shown.
 */
export const recordMentions = `
  CREATE TABLE record_mentions (
    record_id TEXT NOT NULL REFERENCES records (id) ON DELETE CASCADE,
    name TEXT NOT NULL,
    PRIMARY KEY (record_id, name)
  ) WITHOUT ROWID;
  CREATE INDEX record_mentions_by_name ON record_mentions (name);
  INSERT OR IGNORE INTO record_mentions SELECT records.id, value FROM records, json_each(file_names(data));
  -- Tells what a record is called without reading the rest of it, which may be a whole Cut.
  CREATE INDEX record_names
    ON records (id, user_id, kind, parent_id, ifnull(data ->> 'name', data ->> 'title'));
  CREATE INDEX sets_of_user ON media_assets (user_id) WHERE type = 'splat_3d';
`
