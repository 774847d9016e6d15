/** What the host offers this page. */
export interface HostBridge {
  openStudio(): Promise<void>
  signIn(): Promise<void>
  signOut(): Promise<void>
  /** Null when no Cut is open in the web Studio. */
  readCut(): Promise<ReadCut | null>
  /** Null when the person chose no file. */
  pick(): Promise<Footage | null>
  /** Gives the address of a preview. */
  proxy(id: string): Promise<string>
  /** False when the person chose no place, as below. */
  exportRange(range: { id: string; start: number; end: number }): Promise<boolean>
  renderCut(request: { version?: number; mediaId: string; originalId?: string }): Promise<boolean>
  cancel(): Promise<void>
  /** Both give back the function that ends the subscription. */
  onProgress(listener: (progress: EncodingProgress) => void): () => void
  onCutAvailable(listener: (isAvailable: boolean) => void): () => void
}

export interface ReadCut {
  name: string
  version?: number
  videos: { id: string; name: string }[]
}

export interface Footage {
  id: string
  name: string
  duration: number
  width: number
  height: number
}

export interface EncodingProgress {
  operation: string
  /** Percent. */
  progress: number
}

declare global {
  interface Window {
    tembrel: HostBridge
  }
}
