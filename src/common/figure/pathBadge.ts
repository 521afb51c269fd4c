const badges: Readonly<Record<number, string>> = { 2: 'dx_img_m_png', 3: 'dx_img_x_png' };

/** The badge of a cultivation path; those who have none yet wear the first. */
export const pathBadge = (job = 1): string => badges[job] ?? 'dx_img_z_png';
