import { text } from '@/frontend/lib/language/text'

export interface HostSystem {
  platform: NodeJS.Platform
  /** The kernel's release number, such as "24.1.0". */
  release: string
}

export interface RenderCapabilities {
  available: boolean
  reason: string
}

/** The kernel of macOS 15. */
const firstRelease = 24

export function renderCapabilities({ platform, release }: HostSystem): RenderCapabilities {
  return {
    available: platform === 'darwin' && Number.parseInt(release, 10) >= firstRelease,
    reason: text('Local export requires macOS 15 or later. Cloud export is available on this Mac.'),
  }
}

export function expectLocalExport(system: HostSystem): void {
  if (!renderCapabilities(system).available)
    throw new Error(text('Local export requires macOS 15 or later. Choose Cloud export instead.'))
}
