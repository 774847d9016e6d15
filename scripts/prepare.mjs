// Runs before anything is installed, so it is plain JavaScript and needs nothing but Node.
import { spawnSync } from 'node:child_process'
import { accessSync, constants, existsSync, readFileSync, writeFileSync } from 'node:fs'
import { delimiter, join } from 'node:path'
import { fileURLToPath } from 'node:url'

const folder = fileURLToPath(new URL('..', import.meta.url))
const isDebian = existsSync('/usr/bin/apt-get')

/**
 * Programs that the product starts. The first that exists serves; `packages` are the names that install them. What is
 * optional only serves a part of the local service, which says so when it is missing.
 */
const programs = [
  {
    use: 'Chromium, which shows the Studio',
    names: ['chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'],
    apps: [
      '/Applications/Google Chrome.app/Contents/MacOS/Google Chrome',
      '/Applications/Chromium.app/Contents/MacOS/Chromium',
    ],
    packages: { linux: 'chromium', darwin: '--cask google-chrome' },
  },
  {
    use: 'FFmpeg, which reads and writes video',
    names: ['ffmpeg'],
    packages: { linux: 'ffmpeg', darwin: 'ffmpeg' },
  },
  {
    use: 'a speech model, by which the local service writes subtitles and understands spoken words',
    names: [],
    apps: ['/usr/share/pocketsphinx/model/en-us'],
    isOptional: true,
    packages: { linux: 'pocketsphinx-en-us' },
  },
  { use: 'Zenity, which asks where to save a file', names: ['zenity'], packages: { linux: 'zenity' } },
]

function fail(sentence) {
  console.error(sentence)
  process.exit(1)
}

function run(command, args, options = {}) {
  return spawnSync(command, args, { cwd: folder, stdio: 'inherit', ...options }).status === 0
}

function isProgram(path) {
  try {
    accessSync(path, constants.X_OK)
    return true
  } catch {
    return false
  }
}

const isInstalled = ({ names, apps = [] }) =>
  names.some((name) =>
    (process.env.PATH ?? '').split(delimiter).some((place) => isProgram(join(place, name))),
  ) || apps.some(isProgram)

function checkNode() {
  const [major, minor] = process.versions.node.split('.').map(Number)
  const isNewEnough = major === 20 ? minor >= 19 : major === 22 ? minor >= 12 : major > 22
  if (!isNewEnough) {
    fail(`Tembrel Studio needs Node 20.19, or 22.12 and later; this is ${process.versions.node}.`)
  }
}

/** npm writes no date that tells whether an install is complete, so a copy of the lock file marks a finished one. */
function installLibraries() {
  const wanted = readFileSync(join(folder, 'package-lock.json'), 'utf8')
  const mark = join(folder, 'node_modules', '.installed-lock.json')
  if (existsSync(mark) && readFileSync(mark, 'utf8') === wanted) return
  console.log('Installing libraries…')
  // A first install takes the lock file to the letter; a later one changes only what differs.
  const command = existsSync(mark) ? 'install' : 'ci'
  if (!run('npm', [command, '--no-audit', '--no-fund', '--loglevel=error'])) {
    fail('The libraries could not be installed. Check the connection, then run the command again.')
  }
  writeFileSync(mark, wanted)
}

function howToInstall(packages) {
  if (process.platform === 'darwin') {
    return `Install with: ${packages.map((name) => `brew install ${name}`).join(' && ')}`
  }
  const names = packages.join(' ')
  return isDebian ? `Install with: sudo apt-get install ${names}` : `Install what your system calls ${names}.`
}

function installPrograms() {
  const isDebianRoot = isDebian && process.getuid?.() === 0
  const missing = programs.filter(
    (program) =>
      program.packages[process.platform] && !isInstalled(program) && (isDebianRoot || !program.isOptional),
  )
  if (missing.length === 0) return
  const packages = missing.map((program) => program.packages[process.platform])
  if (!isDebianRoot) {
    fail(`Missing: ${missing.map(({ use }) => use).join('; ')}. ${howToInstall(packages)}`)
  }
  console.log(`Installing ${packages.join(', ')}…`)
  const env = { ...process.env, DEBIAN_FRONTEND: 'noninteractive' }
  const quiet = { env, stdio: ['ignore', 'ignore', 'inherit'] }
  const installed =
    run('apt-get', ['update', '-qq'], quiet) &&
    run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', ...packages], quiet)
  if (!installed) fail(`These packages could not be installed: ${packages.join(', ')}.`)
}

checkNode()
installLibraries()
installPrograms()
