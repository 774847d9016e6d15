import { constants } from 'node:fs'
import { chmod, copyFile, cp, mkdir, writeFile } from 'node:fs/promises'
import { basename, join } from 'node:path'
import { fileURLToPath } from 'node:url'
import { build } from 'esbuild'
import { licenseNotices } from './licenses'
import type { PackageSettings } from './package-settings'

export interface PackedVersion {
  version: string
  settings: PackageSettings
  /** Proves later updates to this version. */
  updateKey: string
  /** The Node that runs it. */
  node: string
}

const project = fileURLToPath(new URL('../..', import.meta.url))

/** Other files of the built Studio belong to the package around it. */
const isOfStudio = (path: string) =>
  !/^(\.sources|licenses\.json|tembrel\.icns|installer-background.*)$/.test(basename(path))

const startScript = `#!/bin/sh
here=\${0%/*}
exec "$here/node" "$here/main.mjs" "$@"
`

/** Lays all that one version needs into a folder. The Studio must have been built. */
export async function layVersion(
  folder: string,
  { version, settings, updateKey, node }: PackedVersion,
): Promise<void> {
  await mkdir(folder, { recursive: true })
  const { mediaFolder, updatesConfig, desktopConfig } = settings
  const release = { version, updateKey, project: settings.project }
  await Promise.all([
    layHost(folder, node),
    cp(join(project, 'studio-build'), join(folder, 'studio-build'), { recursive: true, filter: isOfStudio }),
    copyProgram(node, join(folder, 'node')),
    writeFile(join(folder, 'start'), startScript, { mode: 0o755 }),
    writeFile(join(folder, 'release.json'), JSON.stringify(release)),
    updatesConfig && copyFile(updatesConfig, join(folder, 'updates.json')),
    desktopConfig && copyFile(desktopConfig, join(folder, 'desktop-config.json')),
    mediaFolder && copyMedia(mediaFolder, join(folder, 'media')),
  ])
}

/** The Cut renderer runs with the version's own Node. */
function copyMedia(from: string, to: string): Promise<void> {
  return cp(from, to, { recursive: true, dereference: true, filter: (path) => path !== join(from, 'node') })
}

async function copyProgram(from: string, to: string): Promise<void> {
  await copyFile(from, to, constants.COPYFILE_FICLONE)
  await chmod(to, 0o755)
}

/** The whole host in one file that needs no package beside it, and the notices of all that the version holds. */
async function layHost(folder: string, node: string): Promise<void> {
  const { metafile } = await build({
    absWorkingDir: project,
    entryPoints: ['src/main/packaged.ts'],
    outfile: join(folder, 'main.mjs'),
    bundle: true,
    platform: 'node',
    format: 'esm',
    target: 'node20',
    // Some libraries still ask for Node's own modules in the old way.
    banner: {
      js: `import { createRequire as requireFrom } from 'node:module'\nconst require = requireFrom(import.meta.url)`,
    },
    logLevel: 'warning',
    metafile: true,
  })
  const notices = await licenseNotices({ project, hostFiles: Object.keys(metafile.inputs), node })
  await writeFile(join(folder, 'LICENSES.md'), notices)
}
