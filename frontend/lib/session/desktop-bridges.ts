import type { LanguagePreference } from '../language/languages'

/** What the Studio window offers its page. An ordinary browser has none of it. */
declare global {
  interface Window {
    tembrelLanguage?: LanguagePreference
    tembrelAccount?: DesktopAccount
    /** Only on a Mac. */
    tembrelRender?: DesktopRender
  }
}

export interface DesktopAccount {
  /** Resolves when the session is in place. */
  signIn(): Promise<void>
  /** Opens the service's login page in the system browser. */
  openWebLogin(): Promise<void>
  signOut(): Promise<void>
}

export interface DesktopRender {
  capabilities(): Promise<RenderCapabilities>
  /** Resolves to false when the person cancelled the save dialog. */
  renderCut(request: RenderCutRequest): Promise<boolean>
  /** Gives back the function that ends the subscription. */
  onProgress(listener: (progress: DesktopProgress) => void): () => void
}

export interface RenderCapabilities {
  available: boolean
  reason: string
}

export interface RenderCutRequest {
  universeId: string
  movieId: string
  cutId: string
  /** The saved version that the editor holds, or 0. */
  version: number
}

export interface DesktopProgress {
  operation: string
  /** Percent. */
  progress: number
}
