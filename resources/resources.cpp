// The packaged files are attached to this library by its build file.
