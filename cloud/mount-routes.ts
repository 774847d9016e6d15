/*
 * Mounts families and plain groups of routes on the server, all below `/api`. Each request takes
 * the same way: a call is opened, the route runs with it, and its result or its error is sent in
 * the answer form the route names. Nothing thrown on that way reaches Fastify's own error handler,
 * as it is turned into a refusal first.
 */
import type { FastifyInstance, FastifyReply } from 'fastify'
import { withStoredPictures } from './media/inline-media'
import { asRefusal, type Refusal } from './records/refusal'
import type { Fields } from './records/store'
import type { AnswerForm, Family, Route, RouteGroup } from './requests/family'
import { familyRoutes } from './requests/family-routes'
import { openCall, type Reach } from './requests/open-call'

export function mountFamilies(
  app: FastifyInstance,
  families: readonly (Family<Fields> | RouteGroup)[],
  reach: Reach,
): void {
  // Gathered before the first route is mounted, so that a call also knows the kinds of families
  // further down the list.
  const kinds = new Set(families.flatMap((family) => ('kind' in family ? [family.kind] : [])))
  for (const family of families) {
    const routes = 'kind' in family ? familyRoutes(family) : family.routes
    for (const route of routes) mountRoute(app, route, kinds, reach)
  }
}

function mountRoute(app: FastifyInstance, route: Route, kinds: ReadonlySet<string>, reach: Reach): void {
  for (const path of [route.path].flat()) {
    app.route({
      method: [route.method].flat(),
      url: `/api${path}`,
      async handler(request, reply) {
        try {
          const call = openCall(request, reply, { open: route.open, kinds }, reach)
          // Only `run` is wrapped in a transaction. A route with `runAsync` has to open its own
          // around what belongs together.
          const result = route.runAsync
            ? await route.runAsync(call)
            : await withStoredPictures(call, () => reach.database.transaction(() => route.run?.(call)))
          // A route that has answered by itself returns `reply`; sending once more would fail.
          return result === reply ? reply : sendResult(reply, result, route.answer)
        } catch (error) {
          return sendRefusal(reply, asRefusal(error), route.answer)
        }
      },
    })
  }
}

function sendResult(reply: FastifyReply, result: unknown, form: AnswerForm = 'plain') {
  if (form === 'envelope') return reply.send({ success: true, data: result ?? null, message: '' })
  // Only `undefined` means an empty 204. In an envelope it becomes `data: null` with status 200.
  return result === undefined ? reply.code(204).send() : reply.send(result)
}

export function sendRefusal(reply: FastifyReply, refusal: Refusal, form: AnswerForm = 'plain') {
  const { status, message, details } = refusal
  reply.code(status)
  if (form === 'text errors') return reply.type('text/plain; charset=utf-8').send(message)
  // `details` come last, so a field of the same name in them wins.
  return reply.send({
    ...(form === 'envelope' && { success: false, data: null }),
    message,
    error: message,
    ...details,
  })
}
