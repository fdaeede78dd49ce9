ProvisionalHome {}
