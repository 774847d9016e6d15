// @vitest-environment jsdom
import { expect, test } from 'vitest'
import { readImageDrop } from './image-drop'

const png = new File(['…'], 'lamp.png', { type: 'image/png' })
const text = new File(['…'], 'notes.txt', { type: 'text/plain' })

// Each row holds a name, the dragged address, the files and the expected result. The second row
// has both an address and a file: the address of a stored picture wins, and the file is ignored.
test.each([
  ['a picture of the disk', '', [png], { file: png }],
  [
    'a picture of the window',
    `${location.origin}/api/images/lamp.png?width=640`,
    [png],
    { url: '/images/lamp.png' },
  ],
  ['a stored picture', 'images/lamp.png', [], { url: '/images/lamp.png' }],
  ['a clip', `${location.origin}/api/inbox/lamp.mp4`, [], undefined],
  ['a picture from elsewhere', 'https://example.com/images/lamp.png', [], undefined],
  ['words', 'A lamp', [], undefined],
  ['another file', '', [text], undefined],
])('%s', (_, address, files, drop) => {
  // The address is given as text/uri-list only, so the fallback to text/plain finds nothing in
  // these rows.
  const getData = (type: string) => (type === 'text/uri-list' ? address : '')
  expect(readImageDrop({ files: files as unknown as FileList, getData })).toEqual(drop)
})
