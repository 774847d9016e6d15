const universeOf = (record: string) =>
  `CASE ${record}.kind WHEN 'universe' THEN ${record}.id ELSE ${record}.universe_id END`

/**
 * Every place that can use files, each with its universe. Whoever lets a further table name files adds it here.
 * Records count with all their fields, whatever these are called.
 */
export const fileUses = `
  CREATE TEMP VIEW file_uses (user_id, universe_id, text) AS
    SELECT user_id, ${universeOf('records')}, data FROM records
    UNION ALL SELECT user_id, ${universeOf('owner')}, url
      FROM media_links JOIN records AS owner ON owner.id = owner_id
    UNION ALL SELECT board.user_id, board.universe_id, media_assets.id
      FROM collection_items JOIN records AS board ON board.id = collection_id JOIN media_assets ON serial = asset
    UNION ALL SELECT user_id, universe_id, metadata FROM media_assets
    UNION ALL SELECT task.user_id, run.universe_id, task.output || task.review
      FROM production_tasks AS task JOIN records AS run ON run.id = run_id
    UNION ALL SELECT run.user_id, run.universe_id, concat_ws(' ', url, preview_url)
      FROM production_artifacts JOIN records AS run ON run.id = run_id
    UNION ALL SELECT user_id, task ->> 'universeId', task FROM jobs WHERE ended_at IS NULL
    UNION ALL SELECT id, NULL, image FROM users WHERE image IS NOT NULL;

  -- A history tells of files, which doesn't keep them from going with their universe.
  CREATE TEMP VIEW file_mentions (text) AS
    SELECT text FROM file_uses UNION ALL SELECT data FROM generations;
`

/**
 * The names of files and assets in a text. Each exists only once, so whatever holds one uses the file, by
 * whichever form of its address.
 */
export const fileNamesIn = (text: string): string[] =>
  text.match(/[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}/g) ?? []

/** Leaves of the files, given by name, those that no text mentions. */
export function keepUnmentioned(files: Map<string, unknown>, texts: Iterable<{ text?: unknown }>): void {
  for (const { text } of texts) {
    for (const name of fileNamesIn(text as string)) files.delete(name)
    if (files.size === 0) break
  }
}
