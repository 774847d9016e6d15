import type { HostOperations } from './host-operations'

/** What the main window shows, and what its pages may do. */
export interface WindowContent {
  /** The host of the private scheme that has the pages. */
  host: string
  startPage: string
  isOwnPage: (address: string) => boolean
  /** Answers every request of the pages. */
  serve: (request: Request) => Promise<Response>
  operations: HostOperations
  /** The messages that pages can listen to, such as "tembrelRender.onProgress". */
  messages: string[]
  mayUseMicrophone: boolean
  shortcuts: Record<string, () => void>
  /** Takes an address that isn't the window's own where it belongs. */
  handOff: (address: string) => Promise<void>
  signedIn: () => Promise<void>
  /** Whether the run goes on when the main window has been closed. */
  hasOtherWindow: () => boolean
  /** Removes what the pages have left on this machine. */
  end: () => Promise<void>
}
