import Activity01 from '@hugeicons/core-free-icons/Activity01Icon';
import Add01 from '@hugeicons/core-free-icons/Add01Icon';
import Album02 from '@hugeicons/core-free-icons/Album02Icon';
import Alert02 from '@hugeicons/core-free-icons/Alert02Icon';
import AlertCircle from '@hugeicons/core-free-icons/AlertCircleIcon';
import Analytics01 from '@hugeicons/core-free-icons/Analytics01Icon';
import ArrowDown01 from '@hugeicons/core-free-icons/ArrowDown01Icon';
import ArrowLeft01 from '@hugeicons/core-free-icons/ArrowLeft01Icon';
import ArrowLeft02 from '@hugeicons/core-free-icons/ArrowLeft02Icon';
import ArrowRight01 from '@hugeicons/core-free-icons/ArrowRight01Icon';
import ArrowRight02 from '@hugeicons/core-free-icons/ArrowRight02Icon';
import ArrowRightDouble from '@hugeicons/core-free-icons/ArrowRightDoubleIcon';
import ArrowTurnBackward from '@hugeicons/core-free-icons/ArrowTurnBackwardIcon';
import ArrowUp02 from '@hugeicons/core-free-icons/ArrowUp02Icon';
import Assignments from '@hugeicons/core-free-icons/AssignmentsIcon';
import BellDot from '@hugeicons/core-free-icons/BellDotIcon';
import Book01 from '@hugeicons/core-free-icons/Book01Icon';
import Book02 from '@hugeicons/core-free-icons/Book02Icon';
import Book03 from '@hugeicons/core-free-icons/Book03Icon';
import BookA from '@hugeicons/core-free-icons/BookAIcon';
import BookOpen01 from '@hugeicons/core-free-icons/BookOpen01Icon';
import BookOpen02 from '@hugeicons/core-free-icons/BookOpen02Icon';
import BubbleChat from '@hugeicons/core-free-icons/BubbleChatIcon';
import Building03 from '@hugeicons/core-free-icons/Building03Icon';
import Calendar02 from '@hugeicons/core-free-icons/Calendar02Icon';
import Calendar03 from '@hugeicons/core-free-icons/Calendar03Icon';
import Calendar04 from '@hugeicons/core-free-icons/Calendar04Icon';
import CalendarDays from '@hugeicons/core-free-icons/CalendarDaysIcon';
import Camera01 from '@hugeicons/core-free-icons/Camera01Icon';
import Cancel01 from '@hugeicons/core-free-icons/Cancel01Icon';
import CancelCircle from '@hugeicons/core-free-icons/CancelCircleIcon';
import CellularNetwork from '@hugeicons/core-free-icons/CellularNetworkIcon';
import Certificate01 from '@hugeicons/core-free-icons/Certificate01Icon';
import ChartAverage from '@hugeicons/core-free-icons/ChartAverageIcon';
import ChartDecrease from '@hugeicons/core-free-icons/ChartDecreaseIcon';
import CheckList from '@hugeicons/core-free-icons/CheckListIcon';
import CheckmarkBadge01 from '@hugeicons/core-free-icons/CheckmarkBadge01Icon';
import CheckmarkCircle02 from '@hugeicons/core-free-icons/CheckmarkCircle02Icon';
import Circle from '@hugeicons/core-free-icons/CircleIcon';
import Clock01 from '@hugeicons/core-free-icons/Clock01Icon';
import CloudAlert from '@hugeicons/core-free-icons/CloudAlertIcon';
import CloudSavingDone01 from '@hugeicons/core-free-icons/CloudSavingDone01Icon';
import CloudUpload from '@hugeicons/core-free-icons/CloudUploadIcon';
import ContactBook from '@hugeicons/core-free-icons/ContactBookIcon';
import Csv01 from '@hugeicons/core-free-icons/Csv01Icon';
import Cupcake03 from '@hugeicons/core-free-icons/Cupcake03Icon';
import CustomerSupport from '@hugeicons/core-free-icons/CustomerSupportIcon';
import DatabaseSync from '@hugeicons/core-free-icons/DatabaseSyncIcon';
import DateTime from '@hugeicons/core-free-icons/DateTimeIcon';
import Delete02 from '@hugeicons/core-free-icons/Delete02Icon';
import DocumentAttachment from '@hugeicons/core-free-icons/DocumentAttachmentIcon';
import Door01 from '@hugeicons/core-free-icons/Door01Icon';
import Download01 from '@hugeicons/core-free-icons/Download01Icon';
import Eraser01 from '@hugeicons/core-free-icons/Eraser01Icon';
import FilterHorizontal from '@hugeicons/core-free-icons/FilterHorizontalIcon';
import Filter from '@hugeicons/core-free-icons/FilterIcon';
import FingerPrintScan from '@hugeicons/core-free-icons/FingerPrintScanIcon';
import Flag02 from '@hugeicons/core-free-icons/Flag02Icon';
import GlobeOff from '@hugeicons/core-free-icons/GlobeOffIcon';
import Grid from '@hugeicons/core-free-icons/GridIcon';
import GridView from '@hugeicons/core-free-icons/GridViewIcon';
import HelpCircle from '@hugeicons/core-free-icons/HelpCircleIcon';
import HierarchyCircle01 from '@hugeicons/core-free-icons/HierarchyCircle01Icon';
import Home01 from '@hugeicons/core-free-icons/Home01Icon';
import Id from '@hugeicons/core-free-icons/IdIcon';
import IdNotVerified from '@hugeicons/core-free-icons/IdNotVerifiedIcon';
import IdVerified from '@hugeicons/core-free-icons/IdVerifiedIcon';
import InboxDownload from '@hugeicons/core-free-icons/InboxDownloadIcon';
import Inbox from '@hugeicons/core-free-icons/InboxIcon';
import InboxUpload from '@hugeicons/core-free-icons/InboxUploadIcon';
import InformationCircle from '@hugeicons/core-free-icons/InformationCircleIcon';
import LayoutList from '@hugeicons/core-free-icons/LayoutListIcon';
import LegalDocument01 from '@hugeicons/core-free-icons/LegalDocument01Icon';
import Loading03 from '@hugeicons/core-free-icons/Loading03Icon';
import LockPassword from '@hugeicons/core-free-icons/LockPasswordIcon';
import Logout03 from '@hugeicons/core-free-icons/Logout03Icon';
import Mail01 from '@hugeicons/core-free-icons/Mail01Icon';
import MailOpen01 from '@hugeicons/core-free-icons/MailOpen01Icon';
import MailValidation01 from '@hugeicons/core-free-icons/MailValidation01Icon';
import Megaphone01 from '@hugeicons/core-free-icons/Megaphone01Icon';
import Message01 from '@hugeicons/core-free-icons/Message01Icon';
import MessageNotification01 from '@hugeicons/core-free-icons/MessageNotification01Icon';
import MinusSignCircle from '@hugeicons/core-free-icons/MinusSignCircleIcon';
import Moon02 from '@hugeicons/core-free-icons/Moon02Icon';
import MoreHorizontal from '@hugeicons/core-free-icons/MoreHorizontalIcon';
import News01 from '@hugeicons/core-free-icons/News01Icon';
import NoteDone from '@hugeicons/core-free-icons/NoteDoneIcon';
import Notification01 from '@hugeicons/core-free-icons/Notification01Icon';
import PaintBoard from '@hugeicons/core-free-icons/PaintBoardIcon';
import Pdf01 from '@hugeicons/core-free-icons/Pdf01Icon';
import PencilEdit02 from '@hugeicons/core-free-icons/PencilEdit02Icon';
import PhoneLock from '@hugeicons/core-free-icons/PhoneLockIcon';
import Profile02 from '@hugeicons/core-free-icons/Profile02Icon';
import Repeat from '@hugeicons/core-free-icons/RepeatIcon';
import School01 from '@hugeicons/core-free-icons/School01Icon';
import SchoolReportCard from '@hugeicons/core-free-icons/SchoolReportCardIcon';
import Search01 from '@hugeicons/core-free-icons/Search01Icon';
import SecurityLock from '@hugeicons/core-free-icons/SecurityLockIcon';
import Sent from '@hugeicons/core-free-icons/SentIcon';
import Settings01 from '@hugeicons/core-free-icons/Settings01Icon';
import Share01 from '@hugeicons/core-free-icons/Share01Icon';
import Shield01 from '@hugeicons/core-free-icons/Shield01Icon';
import ShieldKey from '@hugeicons/core-free-icons/ShieldKeyIcon';
import SmartPhone01 from '@hugeicons/core-free-icons/SmartPhone01Icon';
import SmartphoneLostWifi from '@hugeicons/core-free-icons/SmartphoneLostWifiIcon';
import SortByDown01 from '@hugeicons/core-free-icons/SortByDown01Icon';
import SortByDown02 from '@hugeicons/core-free-icons/SortByDown02Icon';
import SortByUp01 from '@hugeicons/core-free-icons/SortByUp01Icon';
import SquareLockPassword from '@hugeicons/core-free-icons/SquareLockPasswordIcon';
import Star from '@hugeicons/core-free-icons/StarIcon';
import StudentCard from '@hugeicons/core-free-icons/StudentCardIcon';
import Student from '@hugeicons/core-free-icons/StudentIcon';
import Students from '@hugeicons/core-free-icons/StudentsIcon';
import Sun03 from '@hugeicons/core-free-icons/Sun03Icon';
import TabletSmartphone from '@hugeicons/core-free-icons/TabletSmartphoneIcon';
import TaskDaily01 from '@hugeicons/core-free-icons/TaskDaily01Icon';
import Teacher from '@hugeicons/core-free-icons/TeacherIcon';
import Tick02 from '@hugeicons/core-free-icons/Tick02Icon';
import TickDouble02 from '@hugeicons/core-free-icons/TickDouble02Icon';
import Translate from '@hugeicons/core-free-icons/TranslateIcon';
import UnfoldLess from '@hugeicons/core-free-icons/UnfoldLessIcon';
import UnfoldMore from '@hugeicons/core-free-icons/UnfoldMoreIcon';
import Upload01 from '@hugeicons/core-free-icons/Upload01Icon';
import User from '@hugeicons/core-free-icons/UserIcon';
import View from '@hugeicons/core-free-icons/ViewIcon';
import ViewOffSlash from '@hugeicons/core-free-icons/ViewOffSlashIcon';
import Wifi01 from '@hugeicons/core-free-icons/Wifi01Icon';

/** What each name shows: shapes on a grid of 24 units, as element names and their attributes. */
export const ICON_GLYPHS = {
  // Attendance marks
  present: CheckmarkCircle02,
  late: Clock01,
  absent: CancelCircle,
  excused: MinusSignCircle,
  unmarked: Circle,
  // Risk
  'at-risk': Alert02,
  'risk-critical': AlertCircle,
  resolved: CheckmarkBadge01,
  flagged: Flag02,
  thresholds: HierarchyCircle01,
  // Archive
  archive: InboxDownload,
  unarchive: InboxUpload,
  archived: Inbox,
  // Connection and sync
  online: Wifi01,
  cellular: CellularNetwork,
  offline: GlobeOff,
  'offline-data': SmartphoneLostWifi,
  syncing: Repeat,
  synced: CloudSavingDone01,
  'sync-pending': CloudUpload,
  'sync-error': CloudAlert,
  sync: DatabaseSync,
  // Records and grading
  attendance: CheckList,
  'record-attendance': NoteDone,
  grades: SchoolReportCard,
  'record-grades': TaskDaily01,
  assessment: Assignments,
  'grading-system': BookA,
  average: ChartAverage,
  'trend-down': ChartDecrease,
  report: DocumentAttachment,
  // People and places
  roster: Students,
  learners: Students,
  student: Student,
  person: User,
  teacher: Teacher,
  guardian: ContactBook,
  'student-details': StudentCard,
  nickname: Id,
  enrolled: IdVerified,
  'not-enrolled': IdNotVerified,
  school: School01,
  workspace: Building03,
  room: Door01,
  section: Grid,
  subject: BookOpen02,
  // Periods and dates
  quarter: Calendar03,
  terms: BookOpen01,
  'term-1': Book01,
  'term-2': Book02,
  'term-3': Book03,
  schedule: DateTime,
  clock: Clock01,
  date: Calendar04,
  'calendar-week': Calendar04,
  'calendar-view': Calendar02,
  'calendar-month': CalendarDays,
  birthday: Cupcake03,
  // Messages and notifications
  sms: Message01,
  'message-updates': MessageNotification01,
  email: Mail01,
  'mail-read': Mail01,
  'mail-unread': MailOpen01,
  'email-sent': MailValidation01,
  notification: Notification01,
  'class-reminder': Notification01,
  'notification-unread': BellDot,
  'academic-alerts': Megaphone01,
  send: Sent,
  // Navigation
  home: Home01,
  reports: Analytics01,
  activities: Activity01,
  back: ArrowLeft02,
  'arrow-back': ArrowLeft02,
  'arrow-forward': ArrowRight02,
  previous: ArrowLeft01,
  forward: ArrowRight01,
  select: ArrowDown01,
  'scroll-top': ArrowUp02,
  expand: UnfoldMore,
  collapse: UnfoldLess,
  range: ArrowRightDouble,
  more: MoreHorizontal,
  close: Cancel01,
  // Actions
  add: Add01,
  edit: PencilEdit02,
  'edit-inline': PencilEdit02,
  delete: Delete02,
  search: Search01,
  filter: Filter,
  'filter-options': FilterHorizontal,
  sort: SortByDown02,
  'sort-asc': SortByDown01,
  'sort-desc': SortByUp01,
  view: GridView,
  'view-grid': GridView,
  'view-cards': Profile02,
  'view-list': LayoutList,
  check: Tick02,
  'save-all': TickDouble02,
  undo: ArrowTurnBackward,
  clear: Eraser01,
  backspace: Eraser01,
  download: Download01,
  export: Download01,
  upload: Upload01,
  import: Upload01,
  share: Share01,
  pdf: Pdf01,
  csv: Csv01,
  logout: Logout03,
  star: Star,
  info: InformationCircle,
  help: HelpCircle,
  loading: Loading03,
  feedback: BubbleChat,
  camera: Camera01,
  photos: Album02,
  // Security and privacy
  password: SquareLockPassword,
  passcode: LockPassword,
  'password-show': View,
  'password-hide': ViewOffSlash,
  passkey: ShieldKey,
  consent: ShieldKey,
  biometrics: FingerPrintScan,
  'account-security': SecurityLock,
  privacy: Shield01,
  'privacy-notice': Certificate01,
  legal: LegalDocument01,
  'app-permissions': PhoneLock,
  // Settings and appearance
  settings: Settings01,
  theme: PaintBoard,
  'light-mode': Sun03,
  'dark-mode': Moon02,
  'system-mode': TabletSmartphone,
  language: Translate,
  reminders: SmartPhone01,
  device: SmartPhone01,
  storage: SmartPhone01,
  support: CustomerSupport,
  'whats-new': News01,
};
