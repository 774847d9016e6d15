/** Somebody or something of the story, as it was written down: plain facts, whatever record they come from. */
export interface Known {
  kind: 'character' | 'place' | 'item'
  /** What nobody wrote down follows from it, and so stays the same in each picture. */
  id: string
  name: string
  /** The picture is made for them, so they are on it unless it is to show something else. */
  isMain?: boolean
  /** What is told in general. It is read where nothing better is known. */
  told: string
  gender?: string
  age?: string
  species?: string
  occupation?: string
  hair?: string
  eyes?: string
  skin?: string
  build?: string
  clothes?: string
}
