/*
 * Drives the billing routes of a running test cloud as different people and checks the plans they
 * end up with. One cloud serves all tests, so separate email addresses keep the accounts apart.
 * States that would take time or a failed payment are written straight into the database file, and
 * such statements can touch the rows of everybody, not just of the person under test.
 */
import { join } from 'node:path'
import { DatabaseSync } from '@photostructure/sqlite'
import { afterAll, beforeAll, expect, test } from 'vitest'
import { smallPicture, startTestCloud, type TestCloud } from '../test-cloud'

let cloud: TestCloud
beforeAll(async () => {
  cloud = await startTestCloud()
})
afterAll(() => cloud.close())

/** Changes stored rows behind the service's back. */
function store(change: string) {
  // A second connection to the file that the running service uses, closed again at once.
  const database = new DatabaseSync(join(cloud.dataFolder, 'records.sqlite'))
  database.exec(change)
  database.close()
}

const gigabyte = 1024 ** 3

test('whoever is new has the largest plan, and may choose another', async () => {
  const flo = await cloud.signIn('flo@example.com')
  const plan = async () => (await flo('GET', '/billing/storage-plan')).body
  // The plan of a newcomer is the studio plan at a price of 0.
  expect(await plan()).toMatchObject({
    plan: { id: 'studio', price_usd_cents: 0 },
    limit_bytes: 100 * gigabyte,
  })
  await flo('POST', '/billing/storage/checkout-session', { plan_id: 'pro' })
  expect(await plan()).toMatchObject({ plan: { id: 'pro' }, status: 'active' })
  // Signing in once more must not bring the first plan back over the chosen one.
  await cloud.signIn('flo@example.com')
  expect(await plan()).toMatchObject({ plan: { id: 'pro' } })
})

/**
 * Ends the plans of all accounts at once. It has to run after signIn, because newcomers start out
 * with a plan.
 */
const endPlans = () => store('DELETE FROM storage_subscriptions')

test('a plan begins at once, is changed, cancelled and kept, and grants its export minutes', async () => {
  const [ada, ben] = [await cloud.signIn(), await cloud.signIn('ben@example.com')]
  const plan = async (send = ada) => (await send('GET', '/billing/storage-plan')).body
  endPlans()
  // Without any subscription the free plan applies, with one hour of rendering.
  expect(await plan()).toMatchObject({
    plan: { id: 'free' },
    subscription_id: null,
    used_bytes: 0,
    cloud_render: { allowance_seconds: 3600, remaining_seconds: 3600 },
  })

  const checkout = { plan_id: 'pro', success_url: `${cloud.origin}/studio/profile?checkout=success` }
  const buy = () => ada('POST', '/billing/storage/checkout-session', checkout)
  expect((await buy()).body).toEqual({ url: checkout.success_url })
  // Whoever lost the answer asks again.
  expect((await buy()).body).toEqual({ url: checkout.success_url })
  // Kept to compare its subscription_id after the change of plan.
  const subscribed = await plan()
  expect(subscribed).toMatchObject({
    plan: { id: 'pro' },
    status: 'active',
    cancel_at_period_end: false,
    limit_bytes: 25 * gigabyte,
    cloud_render: { allowance_seconds: 300 * 60 },
  })
  // What one person buys leaves the other on the free plan.
  expect(await plan(ben)).toMatchObject({ plan: { id: 'free' } })

  // Checkout accepts the same plan again but refuses a different one, which has to go through
  // change-plan.
  const other = await ada('POST', '/billing/storage/checkout-session', { plan_id: 'studio' })
  expect(other.status).toBe(409)
  expect((await ada('POST', '/billing/storage/change-plan', { plan_id: 'creator' })).status).toBe(200)
  // The same subscription_id shows that the subscription was altered, not replaced by a new one.
  expect(await plan()).toMatchObject({
    plan: { id: 'creator' },
    subscription_id: subscribed.subscription_id,
  })

  expect((await ada('POST', '/billing/storage/portal', { intent: 'cancel' })).status).toBe(200)
  // A cancelled plan stays in force until its period ends, so it can still be resumed.
  expect(await plan()).toMatchObject({ plan: { id: 'creator' }, cancel_at_period_end: true })
  await ada('POST', '/billing/storage/resume')
  expect(await plan()).toMatchObject({ plan: { id: 'creator' }, cancel_at_period_end: false })

  await ada('POST', '/billing/storage/portal', { intent: 'cancel' })
  // Moves the end into the past instead of waiting for the period to run out.
  store(`UPDATE storage_subscriptions SET ends_at = '2020-01-01T00:00:00.000Z'`)
  expect(await plan()).toMatchObject({ plan: { id: 'free' }, subscription_id: null, status: 'inactive' })
  // Once the end has passed, there is no subscription left to resume.
  expect((await ada('POST', '/billing/storage/resume')).status).toBe(409)
})

test('a plan that is no longer paid grants nothing, and can be bought again', async () => {
  const eve = await cloud.signIn('eve@example.com')
  const buy = () => eve('POST', '/billing/storage/checkout-session', { plan_id: 'pro' })
  await buy()
  store(`UPDATE storage_subscriptions SET status = 'past_due' WHERE plan_id = 'pro'`)
  const overdue = (await eve('GET', '/billing/storage-plan')).body
  // The overdue plan keeps its name, but its 25 GB shrink to 50 MB.
  expect(overdue).toMatchObject({ plan: { id: 'pro' }, limit_bytes: 50 * 1024 ** 2 })
  const { body: changed } = await eve('POST', '/billing/storage/change-plan', { plan_id: 'creator' })
  // Changing the plan makes the subscription active again, so the full limit of the new plan
  // counts.
  expect(changed).toMatchObject({ status: 'active', limit_bytes: 5 * gigabyte })
  store(`UPDATE storage_subscriptions SET status = 'canceled' WHERE plan_id = 'creator'`)
  const canceled = (await eve('GET', '/billing/storage-plan')).body
  // Unlike an overdue plan, a canceled one falls back to free and loses its subscription_id.
  expect(canceled).toMatchObject({ plan: { id: 'free' }, status: 'canceled', subscription_id: null })
  await buy()
  expect((await eve('GET', '/billing/storage-plan')).body).toMatchObject({ plan: { id: 'pro' } })
})

test('nobody changes to a plan that holds less than they have stored, and uploads go on', async () => {
  const cay = await cloud.signIn('cay@example.com')
  await cay('POST', '/billing/storage/checkout-session', { plan_id: 'studio' })
  await cay.upload('/inbox', await smallPicture())
  // Makes the small picture count as 30 GB, so that nothing large has to be uploaded.
  store(`UPDATE media_assets SET size = ${30 * gigabyte}`)

  // 30 GB stored against the 25 GB of the pro plan leave 5 GB to free.
  const refusal = {
    error: 'Storage usage exceeds target plan limit',
    used_bytes: 30 * gigabyte,
    target_limit_bytes: 25 * gigabyte,
    bytes_to_free: 5 * gigabyte,
    target_plan_id: 'pro',
  }
  const change = await cay('POST', '/billing/storage/change-plan', { plan_id: 'pro' })
  expect(change).toMatchObject({ status: 409, body: refusal })
  // Cancelling leads to the free plan, so it is measured against that plan's limit and refused as
  // well.
  const cancellation = await cay('POST', '/billing/storage/portal', { intent: 'cancel' })
  expect(cancellation).toMatchObject({ status: 409, body: { target_plan_id: 'free' } })
  // Neither refusal has left a trace; 30 of 100 GB make 30 percent.
  expect((await cay('GET', '/billing/storage-plan')).body).toMatchObject({
    plan: { id: 'studio' },
    cancel_at_period_end: false,
    percent_used: 30,
  })
})

// The free plan exists but cannot be bought, while the other values name no plan at all.
test.each(['free', 'gold', undefined, 7])('%j is no plan that could be bought', async (plan_id) => {
  const dan = await cloud.signIn('dan@example.com')
  // Without this, the account would still hold its first plan and the last line could not expect
  // the free one.
  endPlans()
  expect((await dan('POST', '/billing/storage/checkout-session', { plan_id })).status).toBe(400)
  expect((await dan('GET', '/billing/storage-plan')).body.plan.id).toBe('free')
})
