import { readdir, readFile } from 'node:fs/promises'
import { dirname, join } from 'node:path'
import { dependencies } from '@/package.json'

/** As the build of the Studio lists its libraries. */
interface License {
  name: string
  version: string
  identifier?: string
  text?: string
}

interface PackedParts {
  /** The project's folder, with its libraries and the built Studio. */
  project: string
  /** Of what the host was made. */
  hostFiles: string[]
  /** The Node that runs it. */
  node: string
}

/** Typefaces and decoders: the Studio holds files of theirs, but its build lists only what it took scripts from. */
const hasFiles = (name: string) => /^(@fontsource|@expo-google-fonts|draco3d)/.test(name)

/** The notices of all that others have made and a package passes on. */
export async function licenseNotices({ project, hostFiles, node }: PackedParts): Promise<string> {
  const ofStudio = JSON.parse(
    await readFile(join(project, 'studio-build/licenses.json'), 'utf8'),
  ) as License[]
  const folders = new Set([
    ...hostFiles.flatMap((file) => /^.*node_modules\/(@[^/]+\/)?[^/]+/.exec(file)?.[0] ?? []),
    ...Object.keys(dependencies).flatMap((name) => (hasFiles(name) ? `node_modules/${name}` : [])),
  ])
  const others = await Promise.all([...folders].map((folder) => readLicense(join(project, folder))))
  const texts = new Map([...ofStudio, ...others].map((license) => [titleOf(license), license.text]))
  const sections = [...texts].sort(([a], [b]) => a.localeCompare(b))
  return [['Node.js', await nodeLicense(node)], ...sections]
    .map(([title, text = '']) => `## ${title}\n\n${text}`.trim())
    .join('\n\n')
}

const titleOf = ({ name, version, identifier = 'no license named' }: License) =>
  `${name} ${version} (${identifier})`

async function readLicense(folder: string): Promise<License> {
  const { name, version, license } = JSON.parse(await readFile(join(folder, 'package.json'), 'utf8'))
  const files = (await readdir(folder)).filter((file) => /^(licen[cs]e|copying|notice)/i.test(file))
  const texts = await Promise.all(files.map((file) => readFile(join(folder, file), 'utf8')))
  return { name, version, identifier: license, text: texts.join('\n\n').trim() }
}

/** It lies where Node was unpacked, or where a Linux system keeps such texts. */
async function nodeLicense(node: string): Promise<string> {
  const folder = dirname(dirname(node))
  for (const place of ['LICENSE', 'share/doc/nodejs/LICENSE']) {
    const text = await readFile(join(folder, place), 'utf8').catch(() => null)
    if (text) return text.trim()
  }
  return `Its license and those of its parts: https://github.com/nodejs/node/blob/${process.version}/LICENSE`
}
