/** `main_villain` → `Main Villain`. */
export function formatCharacterRole(role: string | null | undefined): string {
  // Null gives an empty string; `filter` drops the blanks left by leading or trailing separators.
  return (role ?? '')
    .split(/[-_\s]+/)
    .filter(Boolean)
    .map((word) => word.charAt(0).toUpperCase() + word.slice(1).toLowerCase())
    .join(' ')
}
