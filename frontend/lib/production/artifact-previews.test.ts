/*
 * Sends four stored artifacts through the reader and checks which address previews each, which
 * picture is newest and how each file is shown.
 */
import { expect, test } from 'vitest'
import { artifactPreviewUrl, latestImageArtifact, mediumOf } from './artifact-previews'
import { readArtifact } from './run-results'

test('a preview is a picture, whatever the file is', () => {
  const film = { kind: 'generated_video', url: '/a.mp4', metadata: { preview_url: '/a.webp' } }
  const files = [
    { kind: 'generated_panel', url: '/files/7', created_at: '2' },
    { ...film, created_at: '1' },
    { kind: 'chapter_pdf', url: '/book.pdf', metadata: { preview_url: '/files/8' }, created_at: '3' },
    { kind: 'generated_model', url: '/a.glb', created_at: '4' },
  ].map(readArtifact)
  // The PDF is newer, but neither its kind nor the bare address of its cover tells of a picture,
  // so the panel stays.
  expect(latestImageArtifact(files)).toEqual({ url: '/files/7', label: 'generated panel' })
  expect(files.map(artifactPreviewUrl)).toEqual(['/files/7', '/a.webp', '/files/8', ''])
  // The extension of `/a.glb` overrules its `generated_` kind, which would otherwise make it an
  // image.
  expect(files.map(({ kind, url = '' }) => mediumOf(kind, url))).toEqual(['image', 'video', 'other', 'other'])
})
