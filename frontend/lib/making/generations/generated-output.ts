export interface GeneratedMedia {
  type: 'image' | 'video' | 'audio' | 'glb' | 'splat'
  /** At least one. */
  urls: string[]
}

/** One take of the AI dialog. */
export interface GeneratedOutput {
  id: string
  kind: 'media' | 'text'
  /** Milliseconds since the epoch. */
  createdAt: number
  takeLabel?: string
  /** The picture that this one enlarges. */
  sourceUrl?: string
  media?: GeneratedMedia
  text?: string
}
