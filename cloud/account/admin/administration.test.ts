/*
 * Tries out administration through its routes, with ada as the administrator and ben as an
 * ordinary person. Each test gets a new cloud on which both have signed in, so balances begin at
 * 20 and the counts hold just these two accounts. Actions on people and purchases go through
 * `preview`, whose `confirm` repeats the request together with the hash and the phrase from the
 * answer. What an action did is then mostly read back as ben would see it, rather than taken from
 * its own answer.
 */
import { afterEach, beforeEach, expect, test } from 'vitest'
import { openDatabase } from '@/cloud/records/database'
import { startTestCloud, type TestCloud } from '@/cloud/test-cloud'

/**
 * The function a sign-in gives: it sends requests as that person.
 */
type Send = Awaited<ReturnType<TestCloud['signIn']>>

let cloud: TestCloud
/** Administers the service, having come first. */
let ada: Send
let ben: Send
let benId: string

// The order of the sign-ins matters, since the first to come administers the service.
beforeEach(async () => {
  cloud = await startTestCloud()
  ada = await cloud.signIn()
  ben = await cloud.signIn('ben@example.com')
  benId = (await ben('GET', '/desktop/session')).body.userId
})
afterEach(() => cloud.close())

const balanceOf = async (send: Send) => (await send('GET', '/credits/balance')).body.balance

/** Previews an action and gives the way to confirm it, possibly with other values. */
async function preview(path: string, request: object) {
  // The request is spread after the reason, so a test can give a reason of its own.
  const { status, body } = await ada('POST', `${path}/preview`, { reason: 'He asked', ...request })
  const confirmation = { preview_hash: body.preview_hash, confirmation: body.confirmation_phrase }
  // `change` comes last and so overrides anything sent before, the hash and the phrase included.
  // That is how a test confirms something other than what was previewed.
  const confirm = (change: object = {}) =>
    ada('POST', `${path}/confirm`, { reason: 'He asked', ...request, ...confirmation, ...change })
  return { status, body, confirm }
}

test('nobody but administrators gets below the address of administration', async () => {
  // '%61' is an encoded 'a'. The second address is therefore '/admin/users' in disguise, and must
  // be kept from ben just the same.
  for (const path of ['/admin/stats', '/%61dmin/users', '/admin/audit-logs']) {
    expect((await ben('GET', path)).status).toBe(403)
    expect((await ada('GET', path)).status).toBe(200)
  }
  // Without a sign-in the answer is 401, not 403: nobody is known who could be turned away.
  const answer = await fetch(`${cloud.origin}/api/admin/stats`)
  expect(answer.status).toBe(401)
  // A batch must not be a way around: the call inside it gets a 403 of its own.
  expect((await ben('POST', '/batch', [{ path: '/admin/stats' }])).body).toMatchObject([{ status: 403 }])
})

test('credits change once, exactly as previewed, and the log tells', async () => {
  const path = `/admin/users/${benId}/credits`
  const request = { amount: 5.5, allow_negative_balance: false }
  const { body, confirm } = await preview(path, request)
  // 20 to start with and 5.5 added make 25.5.
  expect([body.before.credit_balance, body.after.credit_balance]).toEqual([20, 25.5])

  // The hash belongs to the previewed 5.5, so sending 500 with it is a conflict. The phrase has to
  // match to the letter: one more space at its end is refused. Neither attempt moves the balance.
  expect((await confirm({ amount: 500 })).status).toBe(409)
  expect((await confirm({ confirmation: `${body.confirmation_phrase} ` })).status).toBe(400)
  expect(await balanceOf(ben)).toBe(20)
  expect((await confirm()).status).toBe(200)
  // The same confirmation can't be used twice; otherwise a repeated request would add the credits
  // again.
  expect((await confirm()).status).toBe(409)
  expect(await balanceOf(ben)).toBe(25.5)

  const { audit_logs: logs, total_count: count } = (await ada('GET', `/admin/audit-logs?userId=${benId}`))
    .body
  // Three confirmations were refused and one went through, and only that one is logged.
  expect(count).toBe(1)
  expect(logs[0]).toMatchObject({
    action: 'adjust_credits',
    actor_email: 'ada@example.com',
    reason: 'He asked',
  })
  expect([logs[0].before_json, logs[0].after_json].map((text) => JSON.parse(text).credit_balance)).toEqual([
    20, 25.5,
  ])
})

test('what was spent between preview and confirmation makes the preview void', async () => {
  const { confirm } = await preview(`/admin/users/${benId}/credits`, { amount: 1 })
  // The purchase lifts the balance from 20 to 30, so the state that was previewed no longer holds.
  // The 1 credit isn't added, and 30 remains.
  await ben('POST', '/credits/checkout-session', { amount: 10 })
  expect((await confirm()).status).toBe(409)
  expect(await balanceOf(ben)).toBe(30)
})

test('a disabled person is out at once, and back when restored', async () => {
  const disable = await preview(`/admin/users/${benId}/disable`, {})
  await disable.confirm()
  // The session ben had before is refused, and so is one he tries to begin anew.
  expect((await ben('GET', '/credits/balance')).status).toBe(401)
  expect((await (await cloud.signIn('ben@example.com'))('GET', '/credits/balance')).status).toBe(401)

  await (await preview(`/admin/users/${benId}/restore`, {})).confirm()
  // Restoring leaves the credits as they were before.
  expect(await balanceOf(await cloud.signIn('ben@example.com'))).toBe(20)

  // Disabling oneself is refused at the preview already, so there is nothing to confirm.
  const adaId = (await ada('GET', '/desktop/session')).body.userId
  expect((await preview(`/admin/users/${adaId}/disable`, {})).status).toBe(409)
})

test('a purchase is refunded in parts, never beyond its amount', async () => {
  await ben('POST', '/credits/checkout-session', { amount: 10 })
  const [purchase] = (await ada('GET', `/admin/users/${benId}`)).body.credit_purchases
  const path = `/admin/credit-purchases/${purchase.id}/refund`
  await (await preview(path, { amount: 4 })).confirm()
  // Of 10, 4 have gone back and 6 are left, so 7 is too much.
  expect((await preview(path, { amount: 7 })).status).toBe(400)
  // Without an amount the remaining 6 are refunded, after which even a preview is a conflict.
  expect((await (await preview(path, {})).confirm()).status).toBe(200)
  expect((await preview(path, {})).status).toBe(409)
  // 20 + 10 - 4 - 6 = 20: what the purchase brought is gone again.
  expect(await balanceOf(ben)).toBe(20)
  expect((await ben('GET', '/credits/purchases')).body.purchases[0].status).toBe('refunded')
})

test('a plan that is set grants its room as previewed', async () => {
  // 'past_due' is chosen because the plan is then stored without granting its room.
  const request = { plan_id: 'pro', status: 'past_due' }
  const { body, confirm } = await preview(`/admin/users/${benId}/storage-plan`, request)
  expect((await confirm()).status).toBe(200)
  const { user } = (await ada('GET', `/admin/users/${benId}`)).body
  // What the preview foretold is compared with what the person's page tells after the change.
  expect(body.after).toMatchObject({
    storage_plan: user.storage_plan,
    storage_subscription_status: user.storage_subscription_status,
  })
  // 50 MiB is the room of the free plan, although 'pro' is the plan that was set.
  expect((await ben('GET', '/billing/storage-plan')).body.limit_bytes).toBe(50 * 1024 ** 2)
})

test('a cancelled plan that is set again no longer ends, as previewed', async () => {
  await ben('POST', '/billing/storage/checkout-session', { plan_id: 'pro' })
  await ben('POST', '/billing/storage/portal', { intent: 'cancel' })
  const request = { plan_id: 'pro', status: 'active' }
  const { body, confirm } = await preview(`/admin/users/${benId}/storage-plan`, request)
  // Cancelling gave the plan an end, which shows before the change. Setting the plan again takes
  // it away.
  expect([body.before.ends_at, body.after.ends_at]).toEqual([expect.any(String), null])
  await confirm()
  expect((await ben('GET', '/billing/storage-plan')).body.cancel_at_period_end).toBe(false)
})

test('the next order costs what an administrator has set, and shows it', async () => {
  const key = 'fal-ai/minimax/voice-design'
  const change = { catalog_key: key, markup_multiplier: 2, unit_price_override_usd: 1.5 }
  expect((await ada('PATCH', '/admin/pricing-catalog', change)).status).toBe(200)
  // Read as ben, since the prices set must also reach the people who order.
  const shown = (await ben('GET', '/ai/pricing-catalog')).body.entries
  expect(shown.find((entry: { catalog_key: string }) => entry.catalog_key === key)).toMatchObject(change)

  const order = { context: 'Rain', model: 'gpt-6-luna', type: 'title', maxTokens: 1000 }
  // The same order is placed before and after the change, so the two costs differ through the
  // multiplier and no fixed price is needed here.
  const before = (await ben('POST', '/ai/generate-text', order)).body.usage.cost
  const bulk = { apply_to_filtered: true, query: 'gpt-6-luna', markup_multiplier: 12 }
  // The query has to match exactly one entry; more would show in `updated`.
  expect((await ada('POST', '/admin/pricing-catalog/bulk', bulk)).body).toEqual({ updated: 1, skipped: 0 })
  expect((await ben('POST', '/ai/generate-text', order)).body.usage.cost / before).toBeGreaterThan(5)
})

// One mistake to a row: a multiplier of zero, a negative price, a rate sent as text and a price
// mode that isn't accepted.
test.each([
  { markup_multiplier: 0 },
  { markup_multiplier: 1, unit_price_usd: -1 },
  { markup_multiplier: 1, meter_rates: { resolution_1k: '7' } },
  { markup_multiplier: 1, price_mode: 'free' },
])('the price %j is refused', async (change) => {
  const answer = await ada('PATCH', '/admin/pricing-catalog', { catalog_key: 'bria/rmbg-3', ...change })
  expect(answer.status).toBe(400)
})

test('a model whose price was deleted can’t be ordered', async () => {
  // The key holds a slash, encoded as %2F so that it stays a single part of the path.
  expect((await ada('DELETE', '/admin/pricing-catalog/minimax%2Fmusic-2.6')).status).toBe(204)
  const order = { model: 'minimax/music-2.6', prompt: 'Rain' }
  expect((await ben('POST', '/ai/generate-audio', order)).status).toBe(422)
})

test('limits hold for newcomers and paid plans, and two administrators don’t undo each other', async () => {
  // The revision tells which limits an administrator has seen. The first change uses it up, so
  // sending it once more is a conflict instead of overwriting.
  const { revision } = (await ada('GET', '/admin/capacity')).body
  const limits = { revision, free_limit: 2, paid_limit: 0 }
  expect((await ada('POST', '/admin/capacity', limits)).status).toBe(200)
  expect((await ada('POST', '/admin/capacity', limits)).status).toBe(409)

  // ada and ben fill the two free places. eve, coming third, stays out, while ben can still sign
  // in.
  expect((await (await cloud.signIn('eve@example.com'))('GET', '/credits/balance')).status).toBe(401)
  expect(await balanceOf(await cloud.signIn('ben@example.com'))).toBe(20)
  // With no paid places at all, moving to a paid plan is refused, under an error name of its own.
  const checkout = await ben('POST', '/billing/storage/checkout-session', { plan_id: 'pro' })
  expect([checkout.status, checkout.body.error]).toEqual([409, 'PaidFull'])
})

test('an invitation is accepted when its address signs in', async () => {
  const invite = (email: string) => ada('POST', '/admin/invites', { email, language: 'de' })
  // The second invitation differs only in a capital letter and counts as the same address. ben
  // needs none, having an account already.
  expect((await invite('eve@example.com')).status).toBe(200)
  expect((await invite('Eve@example.com')).status).toBe(409)
  expect((await invite('ben@example.com')).status).toBe(409)
  await cloud.signIn('eve@example.com')
  // Nothing but the sign-in has happened since, so that is what accepted the invitation.
  const [{ accepted_at }] = (await ada('GET', '/admin/invites')).body.invites
  expect(accepted_at).toBeTruthy()
})

test('everyone’s tickets are found, changed and deleted, and notes stay among administrators', async () => {
  const ticket = { type: 'issue', title: 'No sound', message: 'Nothing plays.' }
  await ben('POST', '/feedback', ticket)
  // The title says 'sound' in small letters, so the search must not depend on case.
  const [found] = (await ada('GET', '/admin/feedback?query=SOUND&status=open')).body.tickets
  const change = { status: 'planned', priority: 'high', admin_notes: 'Known' }
  await ada('PATCH', `/admin/feedback/${found.id}`, change)
  const [shown] = (await ben('GET', '/feedback')).body.tickets
  // ben sees the new status but not that there are notes: the field is missing from his answer.
  expect([shown.status, shown.admin_notes]).toEqual(['planned', undefined])
  // The ticket still counts in the total, but being planned it is no longer new.
  expect((await ada('GET', '/admin/feedback')).body).toMatchObject({ total_count: 1, new_count: 0 })
  await ada('DELETE', `/admin/feedback/${found.id}`)
  expect((await ben('GET', '/feedback')).body.total_count).toBe(0)
})

test('a held job gives its money back, once', async () => {
  // The job is written straight into the database of the running cloud, so no credits were taken
  // for it. The connection is closed again before the cloud is asked.
  const database = openDatabase(cloud.dataFolder)
  const now = new Date().toISOString()
  database
    .sql(
      `INSERT INTO jobs (id, user_id, kind, task, price, status, failure, result, created_at)
       VALUES ('stage', ?, 'place_stage', '{}', 3, 'needs_review', 'No answer came.', '{"receipt_id":"r1"}', ?)`,
    )
    .run(benId, now)
  database.close()
  // The list draws on several columns: the quote is the price, the message is the failure, and the
  // receipt comes out of the JSON in the result.
  expect((await ada('GET', '/admin/stage-jobs')).body).toMatchObject([
    { id: 'stage', quote_usd: 3, message: 'No answer came.', receipt_id: 'r1', can_recheck: false },
  ])
  const before = await balanceOf(ben)
  const refund = { action: 'refund', reason: 'Nothing was made' }
  expect((await ada('POST', '/admin/stage-jobs/stage/resolve', refund)).status).toBe(200)
  // Once settled, the job can't be refunded again, so the balance rises by 3 and not by 6.
  expect((await ada('POST', '/admin/stage-jobs/stage/resolve', refund)).status).toBe(409)
  expect((await balanceOf(ben)) - before).toBe(3)
  expect((await ada('GET', '/admin/audit-logs')).body.audit_logs[0].action).toBe('refund_stage_job')
})

test('the figures follow what happens', async () => {
  await ben('POST', '/credits/checkout-session', { amount: 10 })
  await ben('POST', '/billing/storage/checkout-session', { plan_id: 'creator' })
  await ben('POST', '/ai/generate-text', { context: 'Rain', type: 'title' })
  const { economics, subscriptions, generations, users } = (await ada('GET', '/admin/stats')).body
  // 10 from the credits and 5 from the storage plan make a gross revenue of 15.
  expect(economics).toMatchObject({
    credit_revenue: 10,
    credit_purchase_count: 1,
    platform_gross_revenue: 15,
  })
  expect(subscriptions).toMatchObject({ storage_mrr: 5, paid_active_users: 1 })
  // The plan counts add up to 2, one for each account.
  expect(subscriptions.plan_counts.map(({ count }: { count: number }) => count)).toEqual([0, 1, 0, 1])
  expect(generations).toMatchObject({ total_count: 1, today_count: 1, month_count: 1 })
  // The trend covers fourteen days and ends with today, which is why the purchase shows in the
  // last entry.
  expect(generations.daily_trend).toHaveLength(14)
  expect(generations.daily_trend.at(-1).credit_revenue).toBe(10)
  expect(users).toEqual({ total_users: 2, new_users_today: 2, new_users_week: 2, new_users_month: 2 })
})
