/*
 * Tests what the chat proposes for a film, from the message to the stored change: directions for a
 * Shot, edits of a Cut, an analysis of pacing and drawn Frames. All tests share one cloud and one
 * sample movie, whose paths are set before the first of them. Changes stay in place for the tests
 * that follow, so their order matters. Most read the Shot or Cut again after a step, since only
 * the stored state shows whether something was applied.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import type { Cut } from '@/frontend/lib/films/cut-document/cut-types'
import type { Storyboard } from '@/frontend/lib/films/shots/shot'
import type { CutEditPlan, DirectingProposal } from '@/frontend/lib/ravo/chat/agent-records'
import {
  isCutEditPlanPayload,
  isDirectingProposal,
  isSequenceAnalysis,
} from '@/frontend/lib/ravo/chat/result-cards'
import { startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
let ada: Awaited<ReturnType<TestCloud['signIn']>>
let movie = ''
let sequence = ''
let cutPath = ''

beforeAll(async () => {
  cloud = await startTestCloud()
  // The sample has to be asked for at the login, as the lists below take their first entry from
  // it.
  const form = new URLSearchParams({ name: 'Ada', email: 'ada@example.com', sample: 'on' })
  await fetch(`${cloud.origin}/login`, { method: 'POST', body: form, redirect: 'manual' })
  ada = await cloud.signIn()
  const first = async (list: string) => (await ada('GET', list)).body[0].id as string
  const universe = `/universes/${await first('/universes')}`
  movie = `${universe}/movies/${await first(`${universe}/movies`)}`
  const scene = await first(`${movie}/scenes`)
  const { items } = (await ada('GET', `${movie}/scenes/${scene}/storyboards`)).body.data
  sequence = `${movie}/storyboards/${items[0].id}`
  cutPath = `${movie}/cuts/${await first(`${movie}/cuts`)}`
}, 60_000)
afterAll(() => cloud.close())

/**
 * Places count from 0, so shotAt(1) is the second Shot. Each call reads the sequence anew and so
 * sees what was changed before.
 */
const shotAt = async (place: number) => {
  const { shots } = (await ada('GET', sequence)).body.data as Storyboard
  const shot = shots[place]
  if (!shot) throw new Error('The sample has fewer shots.')
  return shot
}

/**
 * Gives the data of the first action. The type is only asserted here, which is why tests check the
 * card with a guard such as isDirectingProposal.
 */
async function ask<Card>(message: string, page: object): Promise<Card> {
  const { actions } = (await ada('POST', '/agent/chat', { message, ...page })).body
  return actions[0].data as Card
}

/**
 * The path takes the Shot from the proposal itself, whichever Shot is open.
 */
const send = (operation: string, proposal: DirectingProposal, more = {}) =>
  ada('POST', `${movie}/shots/${proposal.selected_context.shot_id}/ravo-proposals/${operation}`, {
    proposal,
    ...more,
  })

test('a direction for a Shot of another sequence doesn’t change the open one', async () => {
  const { id, label = '' } = await shotAt(0)
  const said = async (title: string) => {
    const message = `Shot 1: “${title}”: make it a close-up`
    return (await ada('POST', '/agent/chat', { message, shotContext: { shotId: id } })).body
  }
  // The number fits the open sequence but the title doesn't, and the title decides.
  expect((await said('Rain')).message.content).toMatch(/^“Rain” isn’t in the open sequence/)
  expect((await said(label)).actions).toHaveLength(1)
})

test('a directing proposal changes the Shot once it is applied, and only what was shown', async () => {
  const { id } = await shotAt(1)
  const proposal = await ask<DirectingProposal>('Make it a close-up with a slow push', {
    shotContext: { shotId: id },
  })
  expect(isDirectingProposal(proposal)).toBe(true)
  // Showing a proposal changes nothing yet.
  expect((await shotAt(1)).shot_size).not.toBe('close_up')

  const adjusted = (
    await send('adjust', proposal, { adjustment: 'Keep the framing as it is, use a 135mm lens' })
  ).body.data as DirectingProposal
  // The adjustment adds the lens and keeps the movement of the first message, while the framing
  // has to drop out.
  expect(adjusted.candidate_changes.map(({ path }) => path)).toEqual(
    expect.arrayContaining(['camera.lens', 'camera.movement']),
  )
  expect(adjusted.candidate_changes.map(({ path }) => path)).not.toContain('camera.framing')

  // Carries the actions from before the adjustment. The Shot must still get what is stored for the
  // adjusted proposal, so its size stays as it was.
  const forged = { ...adjusted, actions: proposal.actions }
  const first = await send('apply', forged)
  // Applying it a second time gives the first answer again.
  expect((await send('apply', adjusted)).body.data).toEqual(first.body.data)
  const shot = await shotAt(1)
  expect(shot).toMatchObject({
    lens_intent: { focal_length_mm: 135 },
    movement_intent: { path: { key: 'dolly_in' } },
  })
  expect(shot.shot_size).not.toBe('close_up')
  expect((await send('status', adjusted)).body.data).toEqual({ applied: true })
  expect((await send('status', proposal)).body.data).toEqual({ applied: false })

  // Whoever opens the chat again finds the proposal that was applied.
  const chats = (await ada('GET', '/agent/conversations')).body as { id: string; title: string }[]
  // A chat is titled by its first message here. Its card was sent with the first proposal, and
  // withPresentCard follows the replacement to the adjusted one.
  const chat = chats.find(({ title }) => title === 'Make it a close-up with a slow push')
  const { messages } = (await ada('GET', `/agent/conversations/${chat?.id}`)).body
  expect(messages.at(-1).actions[0].data).toEqual(adjusted)
})

// Notes aren't touched by the proposal, so it could be carried over. The framing is the very thing
// it changes, so somebody has to look again. The second case leaves an extreme close-up behind and
// therefore has to come last.
test.each([
  ['notes', { notes: 'She waits.' }, 'rebase_safe'],
  ['camera.framing', { shot_size: 'full' }, 'review_required'],
])('a Shot whose %s changed since gets a fresh proposal', async (path, change, disposition) => {
  const { id } = await shotAt(2)
  const old = await ask<DirectingProposal>('Use an extreme close-up', { shotContext: { shotId: id } })
  // The change falls between showing and applying, which makes the old proposal outdated.
  await ada('PATCH', `${movie}/shots/${id}`, change)
  const { status, body } = await send('apply', old)
  expect([status, body.data.rebase_disposition]).toEqual([409, disposition])
  expect(body.data.changed_since_preview).toEqual([path])
  expect((await shotAt(2)).shot_size).not.toBe('extreme_close_up')
  if (disposition === 'rebase_safe') return
  // The refusal brings a new proposal for the Shot as it is now, and that one can be applied.
  expect((await send('apply', body.data.updated_proposal)).status).toBe(200)
  expect((await shotAt(2)).shot_size).toBe('extreme_close_up')
})

const readCut = async () => (await ada('GET', cutPath)).body as Cut
/**
 * The hash tells which preview the person agreed to.
 */
const applyEdit = ({ plan }: CutEditPlan) =>
  ada('POST', `${cutPath}/edit-plans/${plan.id}/apply`, { preview_hash: plan.preview_hash })

test('an edit of a Cut is applied to the Cut that it was shown for, once, and can be taken back', async () => {
  const before = await readCut()
  const page = { compositionContext: { cutId: before.id } }

  // Both plans have to be asked for before either is applied: they start from the same version, so
  // applying one makes the other outdated.
  const outdated = await ask<CutEditPlan>('Let the title rise', page)
  const edit = await ask<CutEditPlan>('Tighten the rhythm of this edit', page)
  expect(isCutEditPlanPayload(edit)).toBe(true)
  const applied = await applyEdit(edit)
  expect(applied.body.applied_version).toBe(before.version + 1)
  // The repeated request gets the same answer and makes no further version, as the version read
  // below shows.
  expect((await applyEdit(edit)).body).toEqual(applied.body)
  expect((await applyEdit(outdated)).status).toBe(409)
  const tight = await readCut()
  expect(tight).toMatchObject({ version: before.version + 1, content_hash: applied.body.after_hash })

  const back = await ask<CutEditPlan>('Restore', page)
  expect(back.plan.kind).toBe('restore')
  await applyEdit(back)
  // The content is compared and not the version, since taking back is an edit of its own.
  expect((await readCut()).content_hash).toBe(before.content_hash)
})

// The numbers are places among the clips of the video track: the second clip is 1, and -1 is the
// last. No plan is applied, so each case meets the same Cut.
test.each([
  ['Trim the second clip', [1]],
  ['Tighten clips 2 to 3', [1, 2]],
  ['The ending drags', [-1]],
])('only the clips that are named get shorter: %s', async (message, places) => {
  const { id, data } = await readCut()
  const edit = await ask<CutEditPlan>(message, { compositionContext: { cutId: id } })
  const pictures = data.timeline.tracks?.find(({ kind }) => kind === 'video')?.clips ?? []
  expect(edit.plan.changes.map((change) => change.clip_id)).toEqual(places.map((at) => pictures.at(at)?.id))
})

test('the pacing of a sequence is measured by its Shots', async () => {
  const { id, scene_id: entityId } = await shotAt(0)
  const analysis = await ask('Where is the pacing off?', {
    focusContext: { entityType: 'scene', entityId },
    shotContext: { shotId: id },
  })
  expect(isSequenceAnalysis(analysis)).toBe(true)
})

test('a drawing of the open Shot becomes its Frame', async () => {
  const { id } = await shotAt(2)
  const page = { shotContext: { shotId: id } }
  // Counted before and after, so Frames that the Shot already has don't matter.
  const frames = async () =>
    ((await shotAt(2)).media ?? []).filter(({ role }) => role === 'illustration_candidate').length
  const before = await frames()
  const { conversationId } = (await ada('POST', '/agent/chat', { message: 'Draw this shot', ...page })).body
  // Answers the question for a model. It needs the conversationId, because the pictures wait in
  // that chat.
  const begun = await ada('POST', '/agent/chat', { message: 'Flux', conversationId, ...page })
  expect(begun.body.message.content).toContain('among the Frames of')
  // The reply comes before the picture is done, so the Shot is read until the Frame is there.
  await expect.poll(frames, { timeout: 20_000 }).toBe(before + 1)
  const { actions } = (await ada('POST', '/agent/chat', { message: 'Generate all frames', ...page })).body
  const { shots } = (await ada('GET', sequence)).body.data as Storyboard
  expect(actions[0].data.pending_generations.length).toBeGreaterThan(0)
  // Shots that have a Frame may be left out, so there can be fewer pictures than Shots.
  expect(actions[0].data.pending_generations.length).toBeLessThanOrEqual(shots.length)
})
