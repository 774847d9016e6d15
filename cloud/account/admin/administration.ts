/*
 * Maps the addresses below '/admin' to the functions that answer them, which do the checking and
 * the work. Most changes happen at the first request. Actions on people and refunds of purchases
 * take two: each is planned from the request, then either previewed or confirmed. The handlers
 * check no rights themselves, so a route added here depends on the guard covering its address.
 */
import { Refusal } from '@/cloud/records/refusal'
import type { RouteGroup } from '@/cloud/requests/family'
import { accountCapacity, changeAccountLimits } from '@/cloud/sessions/account-limits'
import { invite, listInvites, resendInvite, revokeInvite } from '@/cloud/sessions/studio-invites'
import { text } from '@/frontend/lib/language/text'
import { planRefund, planUserAction } from './account-actions'
import { listAuditLogs } from './audit-log'
import { changeTicket, deleteTicket, listEveryonesFeedback } from './feedback-triage'
import { listHeldJobs, resolveHeldJob } from './held-jobs'
import { findPeople, personDetail } from './people'
import { platformStats } from './platform-stats'
import { confirm, preview } from './previewed-actions'
import { changePrice, changePrices, deletePrice, listPrices } from './price-changes'

/** What administrators see and do. Nobody else gets this far: `guardAdministration` answers them. */
export const administration: RouteGroup = {
  routes: [
    { method: 'GET', path: '/admin/stats', run: ({ database }) => platformStats(database) },

    { method: 'GET', path: '/admin/capacity', run: ({ database }) => accountCapacity(database) },
    {
      method: 'POST',
      path: '/admin/capacity',
      // The functions for capacity and invitations get just the database and what was sent, not
      // the whole call, so they don't know which administrator is asking.
      run: ({ database, body }) => changeAccountLimits(database, body),
    },

    { method: 'GET', path: '/admin/invites', run: ({ database }) => listInvites(database) },
    { method: 'POST', path: '/admin/invites', run: ({ database, body }) => invite(database, body) },
    {
      method: 'POST',
      path: '/admin/invites/:invite/resend',
      // A parameter may be undefined by its type, hence the fallback; the address can't match
      // without that part.
      run: ({ database, params }) => resendInvite(database, params.invite ?? ''),
    },
    {
      method: 'POST',
      path: '/admin/invites/:invite/revoke',
      run: ({ database, params }) => revokeInvite(database, params.invite ?? ''),
    },

    { method: 'GET', path: '/admin/stage-jobs', run: ({ database }) => listHeldJobs(database) },
    { method: 'POST', path: '/admin/stage-jobs/:job/resolve', run: resolveHeldJob },

    { method: 'GET', path: '/admin/feedback', run: listEveryonesFeedback },
    { method: 'PATCH', path: '/admin/feedback/:ticket', run: changeTicket },
    { method: 'DELETE', path: '/admin/feedback/:ticket', run: deleteTicket },

    { method: 'GET', path: '/admin/pricing-catalog', run: listPrices },
    { method: 'PATCH', path: '/admin/pricing-catalog', run: changePrice },
    { method: 'POST', path: '/admin/pricing-catalog/bulk', run: changePrices },
    {
      method: 'POST',
      path: '/admin/pricing-catalog/sync/fal',
      // The address exists but always refuses, so whoever asks for a sync gets a reason instead of
      // a missing page.
      run() {
        throw new Refusal(409, text('Prices can’t be synced on this machine.'))
      },
    },
    { method: 'DELETE', path: '/admin/pricing-catalog/:key', run: deletePrice },

    { method: 'GET', path: '/admin/users', run: findPeople },
    { method: 'GET', path: '/admin/users/:person', run: personDetail },
    {
      method: 'POST',
      path: '/admin/users/:person/:action/preview',
      // One pair of routes serves every action on a person: `planUserAction` picks the plan by
      // ':action' and throws for an unknown one before a preview is made.
      run: (call) => preview(call, planUserAction(call)),
    },
    {
      method: 'POST',
      path: '/admin/users/:person/:action/confirm',
      // Planned again from this request, not remembered from the preview, so the values have to be
      // sent a second time and are checked against the data as it is now.
      run: (call) => confirm(call, planUserAction(call)),
    },
    {
      method: 'POST',
      path: '/admin/credit-purchases/:purchase/refund/preview',
      // A refund names a purchase rather than a person, and so has a pair of routes to itself.
      run: (call) => preview(call, planRefund(call)),
    },
    {
      method: 'POST',
      path: '/admin/credit-purchases/:purchase/refund/confirm',
      run: (call) => confirm(call, planRefund(call)),
    },

    { method: 'GET', path: '/admin/audit-logs', run: listAuditLogs },
  ],
}
