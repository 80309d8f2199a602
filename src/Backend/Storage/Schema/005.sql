-- Where the session began, as a hash: strangers can't use up the letters that are kept for this network.
alter table sessions add column network text;
