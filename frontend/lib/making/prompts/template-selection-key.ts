/** Names the template that a prompt came from: a built-in one, or one of the person's own. */
export type TemplateSelectionKey = `preset:${string}` | `custom:${string}`

export const templateSelectionKey = ({ id }: { id: string }): TemplateSelectionKey =>
  id.startsWith('preset-') ? `preset:${id}` : `custom:${id}`

export const templateSelectionKeyFromId = (id?: string | null) => (id ? templateSelectionKey({ id }) : null)
