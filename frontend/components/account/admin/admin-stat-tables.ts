/*
 * Turns the raw statistics into the cards for revenue, generation and users. Each function only
 * picks, formats and words the numbers; nothing is fetched or added up here. Values are formatted
 * before they reach copy, which puts them into the numbered places of a sentence. The cards are
 * shown in the order of the array, and titles must differ within a list because they serve as
 * keys.
 */
import {
  ChartColumn,
  CreditCard,
  DollarSign,
  HardDrive,
  ReceiptText,
  RefreshCw,
  TrendingUp,
  TriangleAlert,
  Users,
} from 'lucide-react'
import {
  formatAdminCount as count,
  formatAdminPercent as percent,
  formatAdminUsd as usd,
} from '@/frontend/lib/account/admin/admin-formats'
import type { AdminStats } from '@/frontend/lib/account/admin/admin-stats'
import type { StudioCopy } from '@/frontend/lib/language/translator'
import type { AdminStat } from './admin-stat-card'

/**
 * Only the margin changes its tone with its value: a loss of any size warns, while exactly zero
 * still counts as positive. The liability carries the warning tone whatever its amount, and the
 * other three are always positive.
 */
export function revenueStats({ economics, subscriptions }: AdminStats, copy: StudioCopy): AdminStat[] {
  return [
    {
      title: copy('Platform Gross Revenue'),
      value: usd(economics.platform_gross_revenue),
      description: copy('Completed credit revenue plus current storage MRR'),
      icon: TrendingUp,
      tone: 'positive',
    },
    {
      title: copy('Credit Revenue'),
      value: usd(economics.credit_revenue),
      description: copy('{0} completed credit purchases', count(economics.credit_purchase_count)),
      icon: CreditCard,
      tone: 'positive',
    },
    {
      title: copy('Storage MRR'),
      value: usd(subscriptions.storage_mrr),
      description: copy('{0} active paid storage subscribers', count(subscriptions.paid_active_users)),
      icon: HardDrive,
      tone: 'positive',
    },
    {
      title: copy('AI Gross Margin'),
      value: usd(economics.ai_gross_margin),
      description: copy(
        '{0} margin after {1} AI cost',
        percent(economics.ai_margin_percent),
        usd(economics.ai_generation_cost),
      ),
      icon: DollarSign,
      tone: economics.ai_gross_margin < 0 ? 'warning' : 'positive',
    },
    {
      title: copy('Unspent Credit Liability'),
      value: usd(economics.estimated_unspent_liability),
      description: copy('Current user credit balances that may convert into future AI cost'),
      icon: ReceiptText,
      tone: 'warning',
    },
  ]
}

/**
 * Two tones depend on the numbers. A single running job is enough to mark the first card, and the
 * failure rate warns only above 10, so 10 itself stays neutral and 10.5 doesn't. The month's spend
 * is always marked, and the total leaves its tone to the card's default. Mind the order of the
 * arguments when editing: the total's sentence runs from today to month, but the one on spend puts
 * the week before today.
 */
export function generationStats({ generations }: AdminStats, copy: StudioCopy): AdminStat[] {
  return [
    {
      title: copy('Currently Generating'),
      value: count(generations.generating_count),
      description: copy('In-progress AI generation jobs across the platform'),
      icon: RefreshCw,
      tone: generations.generating_count > 0 ? 'warning' : 'default',
    },
    {
      title: copy('Total Generated'),
      value: count(generations.total_count),
      description: copy(
        '{0} today, {1} this week, {2} this month',
        count(generations.today_count),
        count(generations.week_count),
        count(generations.month_count),
      ),
      icon: ChartColumn,
    },
    {
      title: copy('AI Spend This Month'),
      value: usd(generations.month_cost),
      description: copy('{0} this week, {1} today', usd(generations.week_cost), usd(generations.today_cost)),
      icon: DollarSign,
      tone: 'warning',
    },
    {
      title: copy('Failed Generation Rate'),
      value: percent(generations.failed_rate_pct),
      description: copy('{0} failed generations total', count(generations.failed_count)),
      icon: TriangleAlert,
      tone: generations.failed_rate_pct > 10 ? 'warning' : 'default',
    },
  ]
}

/**
 * Paid subscribers and storage MRR are the same two fields that revenueStats shows, with the roles
 * swapped: here the number of people is the value and the money is the explanation. A change to
 * either field's meaning or format therefore touches both lists.
 */
export function userStats({ users, subscriptions }: AdminStats, copy: StudioCopy): AdminStat[] {
  return [
    {
      title: copy('Total Users'),
      value: count(users.total_users),
      description: copy('{0} new this week', count(users.new_users_week)),
      icon: Users,
    },
    {
      title: copy('New Users This Month'),
      value: count(users.new_users_month),
      description: copy('{0} joined today', count(users.new_users_today)),
      icon: Users,
      tone: 'positive',
    },
    {
      title: copy('Paid Storage Users'),
      value: count(subscriptions.paid_active_users),
      description: copy('{0} current storage MRR', usd(subscriptions.storage_mrr)),
      icon: HardDrive,
      tone: 'positive',
    },
  ]
}
