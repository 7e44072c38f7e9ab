import { risk } from '@/presentation/tokens/colours';

/** Every severity but "critical" is a warning. */
export const severityLook = (severity: string) =>
  severity === 'critical' ? SEVERITY.critical : SEVERITY.warning;

export const SEVERITY = {
  critical: { label: 'Critical', icon: 'risk-critical', ...risk.critical },
  warning: { label: 'Warning', icon: 'at-risk', ...risk.warning },
} as const;
