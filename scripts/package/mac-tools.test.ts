/*
 * Checks the command lines that `macTools` builds and the way it reads a library listing. Both
 * tests pass their own function as the runner, so no Apple program starts and they give the same
 * result on any system. One runner records what it is asked, the other answers with a fixed
 * listing.
 */
import { expect, test } from 'vitest'
import { macTools } from './mac-tools'

test('a Mac’s own programs are asked in their words', async () => {
  const asked: string[] = []
  const tools = macTools(async (program, args) => {
    asked.push([program, ...args].join(' '))
    return ''
  })
  await tools.nameLibrary('lib/libz.dylib', '@loader_path/libz.dylib')
  await tools.changeLibrary('ffmpeg', '/opt/libz.dylib', '@executable_path/lib/libz.dylib')
  await tools.seal('Studio.app')
  await tools.signForPublic('Studio.app')
  await tools.makeDiskImage('image.json', 'Studio.dmg')
  await tools.notarize('Studio.dmg', { appleId: 'ada@example.com', password: 'secret', team: 'A1' })
  // Six calls make seven commands, because `notarize` runs two. Their order counts: the submission
  // waits for its result before the ticket is stapled to the image.
  expect(asked).toEqual([
    'install_name_tool -id @loader_path/libz.dylib lib/libz.dylib',
    'install_name_tool -change /opt/libz.dylib @executable_path/lib/libz.dylib ffmpeg',
    '/usr/bin/codesign --force --sign - Studio.app',
    '/usr/bin/codesign --force --timestamp --options runtime --preserve-metadata=entitlements --sign Developer ID Application Studio.app',
    'npx --yes appdmg@0.6.6 image.json Studio.dmg',
    '/usr/bin/xcrun notarytool submit Studio.dmg --apple-id ada@example.com --password secret --team-id A1 --wait',
    '/usr/bin/xcrun stapler staple Studio.dmg',
  ])
})

test('a library’s own name is none of those that it loads', async () => {
  const listing = `lib/libx264.dylib:
\t/opt/homebrew/lib/libx264.dylib (compatibility version 0.0.0, current version 0.0.0)
\t/usr/lib/libSystem.B.dylib (compatibility version 1.0.0, current version 1351.0.0)\n`
  const tools = macTools(async () => listing)
  // `true` drops two lines, the heading and the library's own name, so one of three remains, cut
  // before its parenthesis.
  expect(await tools.linkedLibraries('lib/libx264.dylib', true)).toEqual(['/usr/lib/libSystem.B.dylib'])
})
