/** Where a message went, as far as a screen may show it. */
export function maskRecipient(recipient: string, channel: string): string {
  if (channel === 'sms') {
    const lastDigits = recipient.replaceAll(/\D/g, '').slice(-4);
    // No line ends within the number.
    return lastDigits ? `+63\u00a0•••\u00a0•••\u00a0${lastDigits}` : 'Masked mobile number';
  }
  const [name, domain] = recipient.split('@');
  const first = Array.from(name ?? '')[0];
  return first && domain !== undefined ? `${first}•••@${domain}` : 'Masked email address';
}
