import { TIME_COLUMNS } from '@/domain/sync/rowForms';
import type { UnpackPlan } from '@/platform/database/types';

// What `syncRowToDevice` does to a downloaded row, said to SQLite: a year of records never passes
// through JavaScript.

/** A number where a list or an object can't be stored, so that the row counts as unfit. */
const UNFIT = '0';

const kindOf = (row: string, column: string) => `json_type(${row}, '$.${column}')`;

/** The codes of the list, without its brackets and quotes. */
function meetingDays(row: string): string {
  const list = `${row} -> '$.meeting_days'`;
  return `CASE ${kindOf(row, 'meeting_days')}
    WHEN 'array' THEN replace(trim(${list}, '[]'), '"', '')
    WHEN 'object' THEN ${UNFIT}
    ELSE ${row} ->> '$.meeting_days' END`;
}

const details = (row: string) =>
  `iif(${kindOf(row, 'details')} = 'text', ${row} ->> '$.details', ${row} -> '$.details')`;

const avatarConfig = (row: string) =>
  `iif(${kindOf(row, 'avatar_config')} IN ('text', 'null'), ${row} ->> '$.avatar_config', ${row} -> '$.avatar_config')`;

/** A time as epoch milliseconds. Text that is no time stays text, which its column can't hold. */
const epochMs = (value: string) =>
  `iif(typeof(${value}) = 'text', coalesce(CAST(round(unixepoch(${value}, 'subsec') * 1000) AS INTEGER), ${value}), ${value})`;

const withoutSeconds = (value: string) =>
  `iif(typeof(${value}) = 'text', substr(${value}, 1, 5), ${value})`;

const HEX = '[0-9a-fA-F]';
const UUID_PATTERN = [8, 4, 4, 4, 12].map((length) => HEX.repeat(length)).join('-');

export const isNoUuid = (id: string) =>
  `typeof(${id}) <> 'text' OR ${id} NOT GLOB '${UUID_PATTERN}'`;

export const SNAPSHOT_COLUMNS: UnpackPlan = {
  path: '$.changes',
  isOddId: isNoUuid,
  read: { meeting_days: meetingDays, details, avatar_config: avatarConfig },
  convert: {
    ...Object.fromEntries(TIME_COLUMNS.map((column) => [column, epochMs])),
    start_time: withoutSeconds,
    end_time: withoutSeconds,
  },
};
