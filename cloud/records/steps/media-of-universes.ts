/** Without it, each record that goes would have the database look through all files for those of its universe. */
export const mediaOfUniverses = `
  CREATE INDEX media_assets_of_universe ON media_assets (universe_id);
`
