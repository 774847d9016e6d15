/*
 * Holds the id of the chosen person and shares it among three siblings: the search sets it, while
 * the account view and the audit log follow it. None of them keeps a choice of its own.
 */
import { useState } from 'react'
import { Card, CardContent, CardDescription, CardHeader, CardTitle } from '@/frontend/components/ui/card'
import { useStudioCopy } from '@/frontend/lib/language/language-provider'
import { AdminUserSearch } from './admin-user-search'
import { AuditLogList } from './audit-log-list'
import { SelectedUser } from './selected-user'

/** Finds a person, and does to their account what has to be done, in two steps. */
export function AdminOperationsPanel() {
  const copy = useStudioCopy()
  // Lives here because all three parts need it. Before a choice is made, the audit log isn't
  // narrowed to one person.
  const [userId, setUserId] = useState('')
  return (
    <Card>
      <CardHeader>
        <CardTitle>{copy('Operations')}</CardTitle>
        <CardDescription>
          {copy('Two-step admin actions with preview, typed confirmation, reason capture, and audit logs.')}
        </CardDescription>
      </CardHeader>
      <CardContent className="grid gap-8 md:grid-cols-[minmax(0,2fr)_minmax(0,3fr)]">
        <AdminUserSearch selected={userId} onSelect={setUserId} />
        <SelectedUser userId={userId} />
        <AuditLogList userId={userId} />
      </CardContent>
    </Card>
  )
}
