# Writes down which build this is, for testers: the newest commit and the time. A copy without its history has none.
execute_process(COMMAND git log -1 --format=%h WORKING_DIRECTORY ${CMAKE_CURRENT_LIST_DIR}
  OUTPUT_VARIABLE commit OUTPUT_STRIP_TRAILING_WHITESPACE ERROR_QUIET)
string(TIMESTAMP time "%d-%m-%Y %H:%M" UTC)
if(commit)
  file(WRITE ${folder}/zuna_vcsinfo.json "{\"CommitId\": \"${commit}\", \"LoadTime\": \"${time}\"}\n")
endif()
