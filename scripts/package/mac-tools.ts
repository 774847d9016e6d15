import { execFile } from 'node:child_process'
import { promisify } from 'node:util'

export type RunTool = (program: string, args: string[]) => Promise<string>

const runTool: RunTool = async (program, args) => {
  const { stdout } = await promisify(execFile)(program, args, { maxBuffer: 2 ** 26 })
  return stdout
}

export interface DiskImage {
  title: string
  icon: string
  background: string
  'icon-size': number
  contents: { x: number; y: number; type: 'file' | 'link'; path: string }[]
}

export interface Notarization {
  appleId: string
  password: string
  team: string
}

/** What Apple's programs do for a package, and nothing else: only a Mac has them all. */
export function macTools(run: RunTool = runTool) {
  return {
    /** The libraries that a program or a library loads, after the lines that only name the file itself. */
    async linkedLibraries(file: string, isLibrary: boolean): Promise<string[]> {
      const lines = (await run('otool', ['-L', file])).trim().split('\n')
      return lines.slice(isLibrary ? 2 : 1).map((line) => line.trim().replace(/ \(.*$/, ''))
    },

    async nameLibrary(library: string, name: string) {
      await run('install_name_tool', ['-id', name, library])
    },

    async changeLibrary(file: string, from: string, to: string) {
      await run('install_name_tool', ['-change', from, to, file])
    },

    /** Seals a changed program for local use: a Mac runs none whose signature is broken. */
    async seal(path: string) {
      await run('/usr/bin/codesign', ['--force', '--sign', '-', path])
    },

    /** Signs for other people's Macs. Node keeps its right to compile while it runs. */
    async signForPublic(path: string) {
      const options = ['--force', '--timestamp', '--options', 'runtime', '--preserve-metadata=entitlements']
      await run('/usr/bin/codesign', [...options, '--sign', 'Developer ID Application', path])
    },

    async notarize(file: string, { appleId, password, team }: Notarization) {
      const account = ['--apple-id', appleId, '--password', password, '--team-id', team]
      await run('/usr/bin/xcrun', ['notarytool', 'submit', file, ...account, '--wait'])
      await run('/usr/bin/xcrun', ['stapler', 'staple', file])
    },

    /** `description` is a file that holds a `DiskImage`. */
    async makeDiskImage(description: string, image: string) {
      await run('npx', ['--yes', 'appdmg@0.6.6', description, image])
    },
  }
}

export type MacTools = ReturnType<typeof macTools>
