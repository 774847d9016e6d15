// @vitest-environment jsdom
import { QueryClient, QueryClientProvider } from '@tanstack/react-query'
import { act, render } from '@testing-library/react'
import { beforeEach, expect, type MockInstance, test, vi } from 'vitest'
import type { AIGenerateModalProps } from '@/frontend/components/making/ai-generate/dialog-props'
import { toast } from '@/frontend/components/ui/toast'
import type { GenerationRequest } from '@/frontend/lib/making/generations/generation-request'
import type { MediaAsset } from '@/frontend/lib/media/media-asset'
import { GeneratingToolDialog } from './generating-tool-dialog'

/**
 * Hoisted because Vitest moves `vi.mock` calls above the imports, and their factories can only use
 * what exists by then. The tests steer `generate` and `readFrame`, and `dialog` keeps the props of
 * the latest render.
 */
const made = vi.hoisted(() => ({
  generate: vi.fn(),
  readFrame: vi.fn(),
  dialog: {} as AIGenerateModalProps,
}))
// Only the hook is replaced. The rest of the module stays real, since the component also takes
// `preparingLastFrame` from it.
vi.mock('@/frontend/lib/media/use-clip-frame', async (original) => ({
  ...(await original<object>()),
  useClipFrame: () => made.readFrame,
}))
vi.mock('@/frontend/lib/making/generations/orchestrator', () => ({ orchestrator: made }))
// Draws nothing and records its props, so a test can call `onGenerate` or read `notYet` in the
// place of the real dialog.
vi.mock('@/frontend/components/making/ai-generate/ai-generate-modal', () => ({
  AIGenerateModal(props: AIGenerateModalProps) {
    made.dialog = props
    return null
  },
}))
vi.mock('@/frontend/lib/session/desktop-session', () => ({
  useDesktopSession: () => ({ status: 'loading' }),
}))

/**
 * The gallery's own callbacks and those for clips made of pictures are separate spies, which lets
 * a test tell where a result went.
 */
const page = {
  onGenerate: vi.fn(),
  onGenerationCancel: vi.fn(),
  onImageToVideoGenerated: vi.fn(),
  onImageToVideoGenerationCancel: vi.fn(),
  onGallery3DRefresh: vi.fn(),
}
let said: MockInstance
// The spies are shared by the tests, so their recorded calls are emptied before each one.
beforeEach(() => {
  vi.clearAllMocks()
  said = vi.spyOn(toast, 'success')
})

async function openTool(name: 'makeVideo' | 'extend' | 'make3D', type: 'video' | 'image') {
  render(
    <QueryClientProvider client={new QueryClient()}>
      <GeneratingToolDialog
        tool={{ name, type, studio: 'video', prefills: () => ({}), done: 'Done.' }}
        opening={{ isOpen: true, asset: { canonical_url: '/images/a.png' } as MediaAsset, index: 0 }}
        onClose={() => undefined}
        gallery={{ mediaType: 'image', entityType: 'character', entityId: 'ada', ...page }}
        onDeleteGenerated={undefined}
      />
    </QueryClientProvider>,
  )
  // The dialog sits behind a lazy import, so its props may not be there right after `render`.
  await vi.waitFor(() => expect(made.dialog.type).toBe(type))
}
const clip = { type: 'video', settings: { model: 'kling-v4' } } as GenerationRequest

test('a clip of a picture goes to the videos, and nothing counts as made without a file', async () => {
  await openTool('makeVideo', 'video')
  // This answer has a status but no media address, so it must end as a cancellation and without a
  // toast. The second order below does carry a `videoUrl` and has to reach the page.
  made.generate.mockResolvedValueOnce({ status: 'completed' })
  await act(() => made.dialog.onGenerate(clip))
  expect(page.onImageToVideoGenerationCancel).toHaveBeenCalledOnce()
  expect(said).not.toHaveBeenCalled()

  made.generate.mockResolvedValueOnce({ videoUrl: '/videos/a.mp4' })
  await act(() => made.dialog.onGenerate(clip))
  expect(page.onImageToVideoGenerated).toHaveBeenCalledWith('/videos/a.mp4')
  expect(page.onGenerate).not.toHaveBeenCalled()
  expect(said).toHaveBeenCalledWith('Done.')
})

test('nothing is ordered before the picture is there from which a clip goes on', async () => {
  // Keeps the function that settles the frame promise. The test can then look at the dialog while
  // the frame is still being read, and let the reading finish when it wants.
  const answers: ((address: string) => void)[] = []
  made.readFrame.mockReturnValueOnce(new Promise<string>((answer) => void answers.push(answer)))
  await openTool('extend', 'video')
  expect(made.dialog.notYet).toBeTruthy()
  // Settling inside `act` lets the resulting render happen before the next check.
  await act(async () => answers[0]?.('/images/last.png'))
  expect(made.dialog.notYet).toBeUndefined()
})

test('a 3D model, which the dialog has sent for itself, shows before it is announced', async () => {
  await openTool('make3D', 'image')
  await act(async () => made.dialog.onModelGenerated?.('/models/a.glb'))
  expect(page.onGallery3DRefresh).toHaveBeenCalledBefore(said)
})
