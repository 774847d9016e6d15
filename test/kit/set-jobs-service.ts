/*
 * Plays the service that builds sets, by replacing window.fetch as soon as the module is imported.
 * A request is reduced to its path and JSON body, and answer turns these into a reply or into
 * undefined, which sends the request on to the real fetch. Jobs, setups and older sets live in
 * module arrays, so all components on the page share them until it is loaded again. A started job
 * goes to the front of the list and is completed by a timer, so whoever waits for it has to ask
 * again.
 */
import { cameraLookingAt } from '@/frontend/lib/sets/building/atlas-camera'
import type { AtlasJob } from '@/frontend/lib/sets/building/set-job'
import type { AtlasJobStart } from '@/frontend/lib/sets/building/set-job-request'
import { wait } from '@/frontend/lib/values/wait'

const media = (name: string) =>
  new URL(`../../cloud/sample-universe/media/${name}.webp`, import.meta.url).href

const viewOf = (name: string, x: number, hasDepth: boolean) => ({
  url: media(name),
  media_id: name,
  camera: cameraLookingAt([x, 1.6, 4], [0, 1, 0], 55),
  has_linear_depth: hasDepth,
})
const views = (hasDepth: boolean) => [
  viewOf('lost-room-door', 0, hasDepth),
  viewOf('lost-room-window', 1, hasDepth),
]

/**
 * In UTC. The sample jobs call it once at load, so their ages grow while the page stays open.
 */
const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString()

/** The address of a set. Whichever is asked for, the kit has one. */
export const builtSet = '/splats/atlas/5d0c.spz'
/**
 * Every address under '/api/splats/atlas/' yields this one file, whatever the job's id.
 */
const setFile = new URL('../../cloud/sample-universe/media/lost-room.spz', import.meta.url)

/**
 * Newest first, as start also keeps it. The first job was made from both views of the second:
 * source_job_id is '4a11' and source_frames are 0 and 1.
 */
const jobs: AtlasJob[] = [
  {
    id: '5d0c',
    task: 'posedImages2Splats',
    quality: 'draft',
    status: 'completed',
    created_at: minutesAgo(12),
    source_job_id: '4a11',
    source_frames: [0, 1],
    quote_usd: 1.125,
    output: { splat_url: builtSet },
  },
  {
    id: '4a11',
    task: 'atlasChisel',
    status: 'completed',
    created_at: minutesAgo(40),
    scene_revision: 'first',
    quote_usd: 0.4,
    output: { views: views(true) },
  },
  {
    id: '3b7e',
    task: 'atlasGenerate',
    status: 'failed',
    message: 'The views lie too far apart.',
    created_at: minutesAgo(55),
    quote_usd: 0.6,
  },
  {
    id: '2f90',
    task: 'images2PosedRGBD',
    status: 'needs_review',
    created_at: minutesAgo(70),
    quote_usd: 0.2,
  },
]

const images = ['the-violet-side', 'tove-on-the-row', 'under-lamp-forty-one', 'last-sun', 'long-rain'].map(
  (name) => ({ id: name, type: 'image', canonical_url: media(name), entity_name: 'Lantern Row' }),
)

const setups: unknown[] = []
/**
 * Three cases: 1 is complete, 2 has files but is not complete, and 3 has no files at all.
 */
const older = [1, 2, 3].map((id) => ({
  entity_type: 'place',
  entry_id: `${id}`,
  complete: id === 1,
  files: id < 3 ? [`worlds/${id}/set.spz`, `worlds/${id}/panorama.png`] : undefined,
}))

/** Jobs last a few seconds, and give the same two views. */
function start({ task, quoted_usd, ...request }: AtlasJobStart) {
  // The request is spread first, so the new id, status and times win over fields of the same name
  // in it. The price changes its name from quoted_usd to quote_usd.
  const job: AtlasJob = {
    ...request,
    id: crypto.randomUUID(),
    task,
    status: 'running',
    created_at: minutesAgo(0),
    updated_at: minutesAgo(0),
    quote_usd: quoted_usd,
  }
  jobs.unshift(job)
  setTimeout(() => {
    const output =
      task === 'posedImages2Splats'
        ? { splat_url: `/splats/atlas/${job.id}.spz` }
        : { views: views(task !== 'atlasTextToImage') }
    // The index is looked up only now, because a job started in the meantime pushes this one from
    // 0 to 1.
    jobs[jobs.indexOf(job)] = { ...job, status: 'completed', output }
  }, 6000)
  return job
}

/**
 * Undefined means "not mine" and lets the request through. An empty list is still an answer.
 */
function answer(path: string, sent: unknown): unknown {
  if (path === '/media') return { assets: images }
  if (path === '/media/resolve') {
    const { urls } = sent as { urls: string[] }
    // Answers only if all the addresses are built sets. One other address among them sends the
    // whole request on.
    return urls.every((url) => url.includes('/splats/atlas/'))
      ? { resolved: Object.fromEntries(urls.map((url) => [url, { id: 'kit' }])) }
      : undefined
  }
  if (path === '/ai/stage/legacy-worlds') {
    // With a body this marks the named set as complete, and without one it lists them all.
    const set = older.find(({ entry_id: id }) => id === (sent as { entry_id?: string } | undefined)?.entry_id)
    if (set) set.complete = true
    return sent ? { complete: true } : { entries: older }
  }
  // A path without this prefix keeps its leading slash, so it matches none of the names below.
  // '/ai/stage/atlas/jobs/4a11' becomes 'jobs/4a11'.
  const part = path.replace('/ai/stage/atlas/', '')
  if (part === 'quote') return { user_usd: 0.4 }
  // A sent setup is answered with the new length of the list, so the first one gets 1.
  if (part === 'setups') return sent ? setups.push(sent) : setups
  if (part === 'jobs') return sent ? start(sent as AtlasJobStart) : jobs
  return part.startsWith('jobs/') ? jobs.find(({ id }) => part.endsWith(id)) : undefined
}

const send = window.fetch
window.fetch = async (address, options) => {
  const { pathname, searchParams } = new URL(
    address instanceof Request ? address.url : address,
    location.href,
  )
  if (pathname.startsWith('/api/splats/atlas/')) return send(setFile, options)
  // Other pages show the pictures of a real service.
  if (pathname === '/api/media' && searchParams.get('universe_id') !== 'kit') return send(address, options)
  const body = typeof options?.body === 'string' ? (JSON.parse(options.body) as unknown) : undefined
  // The path is compared without its leading '/api', so '/api/media' is looked up as '/media'.
  const answered = answer(pathname.replace(/^\/api/, ''), body)
  if (answered === undefined) return send(address, options)
  await wait(600)
  return Response.json(answered)
}
