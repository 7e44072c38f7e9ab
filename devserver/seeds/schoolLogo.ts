/**
 * An SVG seal kept as text, with the path that ties it to a school: the school row stores it as
 * logo_url, and seedRecords writes the drawing under school-logos/ at that same path.
 */
export const SCHOOL_LOGO = {
  path: 'san-roque/seal.svg',
  /** A shield with an open book under a rising sun. */
  drawing: `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 96 96">
<path d="M48 4 88 16v32c0 24-17 37-40 44C25 85 8 72 8 48V16z" fill="#14532d"/>
<path d="M48 11 81 21v27c0 19-13 30-33 37C28 78 15 67 15 48V21z" fill="#fef9c3"/>
<path d="M30 46a18 18 0 0 1 36 0z" fill="#f59e0b"/>
<path d="M48 18v8M31 24l4 7M65 24l-4 7M22 36l7 4M74 36l-7 4" stroke="#f59e0b" stroke-width="3" stroke-linecap="round"/>
<path d="M48 52c-7-5-15-6-23-5v20c8-1 16 0 23 5 7-5 15-6 23-5V47c-8-1-16 0-23 5z" fill="#fff" stroke="#14532d" stroke-width="3" stroke-linejoin="round"/>
<path d="M48 52v20" stroke="#14532d" stroke-width="3"/>
</svg>
`,
};
