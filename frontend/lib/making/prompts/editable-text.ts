/** What stands in a rich field at the moment, which may be ahead of what its form was told. */
export function readEditableText(
  field: { current: Element | null } | null | undefined,
  fallback = '',
): string {
  return field?.current?.textContent?.trim() || fallback.trim()
}
