import type { WindowPlatform } from '@/shell/browser-window'
import type { Dialogs } from '@/shell/dialogs'
import type { DownloadOptions } from '@/shell/downloads'
import type { SignIn } from '@/src/browser-auth/sign-in-operation'
import type { HostSystem } from '@/src/cut-render/local-export'
import type { ExportTools } from '@/src/media/media-tools'
import type { CloudSession } from '@/src/studio-protocol/cloud-session'
import type { StudioCloud } from '@/src/studio-protocol/studio-cloud'
import type { TaskSlot } from '@/src/tasks/task-slot'
import type { SoleWindow } from './sole-window'

export interface DesktopFolders {
  /** Holds the built Studio, and other programs of the project. */
  application: string
  /** Holds what survives a run. */
  userData: string
  /** Holds what lasts as long as a window. Without it, that lies in `userData`. */
  windows?: string
  /** Where saving a file starts. */
  downloads: string
}

/** What a run has, whatever its window shows. */
export interface Host {
  system: HostSystem
  folders: DesktopFolders
  tools: ExportTools
  session: CloudSession
  cloud: StudioCloud
  signIn: SignIn
  /** Room for one encoding or export at a time. */
  jobs: TaskSlot
  window: SoleWindow
  /** What further windows are opened with. */
  windowPlatform: WindowPlatform
  downloads: DownloadOptions
  dialogs: Dialogs
  openBrowser: (address: string) => Promise<void>
}
