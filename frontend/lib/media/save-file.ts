/** Has the web view save a file that was made in the page. */
export function saveFile(file: Blob, name: string): void {
  const link = document.createElement('a')
  link.href = URL.createObjectURL(file)
  link.download = name
  link.click()
  // The download reads the address only after the click.
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000)
}
