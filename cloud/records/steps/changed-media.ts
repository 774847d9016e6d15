/** When a file was last changed, by which savers tell whether somebody else has changed it since. */
export const changedMedia = `
  ALTER TABLE media_assets ADD COLUMN updated_at TEXT;
`
