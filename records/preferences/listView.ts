export type SortDirection = 'asc' | 'desc';

export type ListViewMode = 'cards' | 'grid' | 'list';
