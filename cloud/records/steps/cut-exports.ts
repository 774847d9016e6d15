/** Exports count against the allowance of their month, also when their films are long gone. */
export const cutExports = `
  CREATE INDEX cut_exports ON jobs (user_id, created_at) WHERE kind = 'cut_export';
`
