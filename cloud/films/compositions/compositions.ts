/*
 * Answers the requests that concern a movie's editorial plan and the films made of it. A request
 * names the plan by its id or as "main"; either way the answering function gets the composition
 * record, so it needn't know which path was used. Reads and edits are answered with a view worked
 * out from the stored record, while a compile is answered with the film and whether it was newly
 * made. The last family turns such a film into a Cut.
 */
import { Refusal } from '@/cloud/records/refusal'
import { sentText } from '@/cloud/records/sent-values'
import type { Call, Family, Route } from '@/cloud/requests/family'
import type { CompositionView } from '@/frontend/lib/films/compositions/composition'
import { createCutOf } from '../cuts/cut-of-composition'
import { changeItems } from './bind-takes'
import { checkMedia } from './check-media'
import { compileComposition, renderReadiness, showCompile } from './compile-records'
import { viewComposition } from './composition-view'
import { requireMainComposition } from './main-composition'
import { seedComposition } from './seed-composition'

const movie = '/universes/:universe/movies/:movie'

/** The editorial plan of a movie. It has one, which is also found as "main". */
export const compositions: Family<CompositionView> = {
  kind: 'composition',
  path: `${movie}/compositions`,
  offers: [],
  routes: [
    {
      method: 'POST',
      path: `${movie}/compositions/seed`,
      // Seeding twice is harmless: a movie that has a composition gets that one back. Drafts need
      // a literal true, so "true" or 1 in the body doesn't allow them.
      run: ({ store, record, body }) =>
        viewComposition(seedComposition(record, store, { allowDraft: body.allow_draft === true }), store),
    },
    ofComposition('GET', '', ({ record, store }) => viewComposition(record, store)),
    ofComposition('GET', '/render-readiness', ({ record, store }) => renderReadiness(record, store)),
    ofComposition('POST', '/mutations', ({ record, store, body }) => ({
      view: viewComposition(changeItems(record, body.operations, store), store),
    })),
    ofComposition('POST', '/compile', ({ record, store }) => {
      const { record: render, created } = compileComposition(record, store)
      return { render: showCompile(render), created }
    }),
    {
      method: 'POST',
      path: `${movie}/compositions/:composition/check-media`,
      runAsync: checkMedia,
    },
  ],
}

/** A composition by its id or as the main one. */
function ofComposition(method: Route['method'], path: string, answer: (call: Call) => unknown): Route {
  // Both paths share one function. Under "main" no composition is named, so the call's record is
  // taken for the movie and exchanged for its composition, which also brings that up to date. A
  // record that is a composition already goes on untouched.
  return {
    method,
    path: ['main', ':composition'].map((name) => `${movie}/compositions/${name}${path}`),
    run: (call) =>
      answer(
        call.record.kind === 'composition'
          ? call
          : { ...call, record: requireMainComposition(call.record, call.store) },
      ),
  }
}

/** Films that compositions became. */
export const renderCompositions: Family<object> = {
  kind: 'renderComposition',
  path: `${movie}/render-compositions`,
  offers: [],
  routes: [{ method: 'POST', path: `${movie}/render-compositions/:renderComposition/cut`, run: makeCut }],
}

/** A new Cut with the film's clips. Those that exist stay as they are. */
function makeCut(call: Call) {
  const { store, record: render, body, reply } = call
  const name = sentText(body.name)
  // Refused before anything is stored, so a request without a name leaves no Cut behind.
  if (!name) throw new Refusal(400, 'A Cut needs a name.')
  const cut = createCutOf(render, name, call.within('movie'), store)
  reply.code(201)
  return { cut_id: cut.id }
}
