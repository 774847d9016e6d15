/** What of typed fields the service doesn't have. After a save, that is what was typed while it was on its way. */
export function withoutSent<Fields extends object>(typed: Fields, sent: Fields): Fields {
  const unsaved = Object.entries(typed).filter(([field, value]) => value !== sent[field as keyof Fields])
  return Object.fromEntries(unsaved) as Fields
}
