/** What is still unsaved of typed fields after a save: those that were typed again while it was on its way. */
export function withoutSent<Fields extends object>(typed: Fields, sent: Fields): Fields {
  const unsaved = Object.entries(typed).filter(([field, value]) => value !== sent[field as keyof Fields])
  return Object.fromEntries(unsaved) as Fields
}
