/** The typefaces for headlines, titles and speech. What is stored is the whole stack. */
export const DISPLAY_FONT_OPTIONS: readonly { label: string; value: string }[] = [
  { label: 'Arial', value: 'Arial, Helvetica, sans-serif' },
  { label: 'Inter', value: 'Inter, Arial, Helvetica, sans-serif' },
  { label: 'Roboto', value: 'Roboto, Arial, Helvetica, sans-serif' },
  { label: 'Poppins', value: 'Poppins, Arial, Helvetica, sans-serif' },
  { label: 'Montserrat', value: 'Montserrat, Arial, Helvetica, sans-serif' },
  { label: 'Oswald', value: 'Oswald, Arial, Helvetica, sans-serif' },
  { label: 'Lato', value: 'Lato, Arial, Helvetica, sans-serif' },
  { label: 'Georgia', value: 'Georgia, serif' },
  { label: 'Times New Roman', value: "'Times New Roman', Times, serif" },
  { label: 'Impact', value: 'Impact, Oswald, Arial Black, sans-serif' },
  { label: 'Comic Neue', value: "'Comic Neue', 'Chalkboard SE', cursive" },
  { label: 'Bangers', value: 'Bangers, Oswald, Impact, fantasy' },
  { label: 'Luckiest Guy', value: "'Luckiest Guy', Oswald, Impact, fantasy" },
  { label: 'Boogaloo', value: "Boogaloo, 'Comic Neue', cursive" },
  { label: 'Bubblegum Sans', value: "'Bubblegum Sans', 'Comic Neue', cursive" },
  { label: 'Chewy', value: "Chewy, 'Comic Neue', cursive" },
  { label: 'Fredoka', value: 'Fredoka, Arial, Helvetica, sans-serif' },
  { label: 'Baloo 2', value: "'Baloo 2', Arial, Helvetica, sans-serif" },
  { label: 'Patrick Hand', value: "'Patrick Hand', 'Comic Neue', cursive" },
  { label: 'Kalam', value: "Kalam, 'Comic Neue', cursive" },
  { label: 'Schoolbell', value: "Schoolbell, 'Comic Neue', cursive" },
  { label: 'M PLUS Rounded', value: "'M PLUS Rounded 1c', Arial, Helvetica, sans-serif" },
  { label: 'Kosugi Maru', value: "'Kosugi Maru', Arial, Helvetica, sans-serif" },
  { label: 'Yusei Magic', value: "'Yusei Magic', Arial, Helvetica, sans-serif" },
  { label: 'Rampart One', value: "'Rampart One', fantasy" },
]

/** Tells the page where those typefaces are. A file is read only once something is written in it. */
export function ensureDisplayFontsLoaded(): Promise<unknown> {
  return import('./display-fonts.css')
}
